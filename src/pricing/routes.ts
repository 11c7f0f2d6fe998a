import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/customers', 'pricing/CustomersPage.tsx'),
  route('/customer-levels', 'pricing/CustomerLevelsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
