import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/printer', 'printing/PrinterPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
