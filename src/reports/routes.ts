import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/dashboard', 'reports/dashboard/DashboardPage.tsx'),
  route('/reports', 'reports/ReportsPage.tsx'),
  route('/reports-keuangan', 'reports/statements/FinancialReportsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
