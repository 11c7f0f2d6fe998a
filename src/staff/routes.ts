import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/staff', 'staff/accounts/StaffPage.tsx'),
  route('/roles', 'staff/roles/RolesPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
