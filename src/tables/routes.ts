import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/tables', 'tables/TablesPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
