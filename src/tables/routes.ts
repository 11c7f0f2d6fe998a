import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/tables', 'tables/TableManagementPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
