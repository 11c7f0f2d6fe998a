import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/settings', 'settings/SettingsPage.tsx'),
  route('/outlets', 'settings/OutletsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
