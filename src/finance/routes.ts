import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/kas', 'finance/cash/CashAccountsPage.tsx'),
  route('/kas-masuk', 'finance/cash/CashInPage.tsx'),
  route('/kas-keluar', 'finance/cash/CashOutPage.tsx'),
  route('/arus-kas', 'finance/cash/CashFlowLogPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
