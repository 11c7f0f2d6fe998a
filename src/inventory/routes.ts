import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/stok', 'inventory/stock/StockPage.tsx'),
  route('/mutasi-stok', 'inventory/stock/StockMutationsPage.tsx'),
  route('/stock-opname', 'inventory/stockTakes/StockTakesPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
