import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/sppg', 'kitchen/SppgDashboardPage.tsx'),
  route('/sppg/titik', 'kitchen/points/SppgPointsPage.tsx'),
  route('/sppg/bahan', 'kitchen/ingredients/SppgIngredientsPage.tsx'),
  route('/sppg/pembelian', 'kitchen/purchases/SppgPurchasesPage.tsx'),
  route('/sppg/menu', 'kitchen/menus/SppgMenusPage.tsx'),
  route('/sppg/jadwal', 'kitchen/schedule/SppgSchedulePage.tsx'),
  route('/sppg/produksi', 'kitchen/production/SppgProductionPage.tsx'),
  route('/sppg/distribusi', 'kitchen/SppgDistributionPage.tsx'),
  route('/sppg/qc', 'kitchen/qc/SppgQcPage.tsx'),
  route('/sppg/laporan', 'kitchen/report/SppgReportPage.tsx'),
  route('/sppg/pengaturan', 'kitchen/SppgSettingsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
