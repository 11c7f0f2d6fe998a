import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/ppob', 'ppob/PpobStorePage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
