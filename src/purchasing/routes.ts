import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/pembelian', 'purchasing/PurchasesPage.tsx'),
  route('/pembelian/new', 'purchasing/NewPurchasePage.tsx'),
  route('/retur-pembelian', 'purchasing/PurchaseReturnsPage.tsx'),
  route('/supplier', 'purchasing/SuppliersPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
