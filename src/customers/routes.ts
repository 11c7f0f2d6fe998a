import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/customers', 'customers/CustomersPage.tsx'),
  route('/customer-levels', 'customers/CustomerLevelsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
