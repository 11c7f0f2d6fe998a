import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/orders', 'sales/OrdersPage.tsx'),
  route('/pesanan', 'sales/PreordersPage.tsx'),
  route('/retur', 'sales/SalesReturnsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
