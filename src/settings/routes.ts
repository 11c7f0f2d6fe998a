import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/outlets', 'settings/OutletsPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
