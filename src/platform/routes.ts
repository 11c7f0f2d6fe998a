import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/sa/dashboard', 'platform/dashboard/PlatformDashboardPage.tsx'),
  route('/sa/semua-toko', 'platform/stores/PlatformStoresPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
