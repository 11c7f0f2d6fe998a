import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/sppg/titik', 'kitchen/SppgPointsPage.tsx'),
  route('/sppg/bahan', 'kitchen/SppgIngredientsPage.tsx'),
  route('/sppg/pembelian', 'kitchen/SppgPurchasesPage.tsx'),
  route('/sppg/menu', 'kitchen/SppgMenusPage.tsx'),
  route('/sppg/produksi', 'kitchen/SppgProductionPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
