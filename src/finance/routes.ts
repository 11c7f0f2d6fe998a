import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/kas', 'finance/CashAccountsPage.tsx'),
  route('/kas-masuk', 'finance/CashInPage.tsx'),
  route('/kas-keluar', 'finance/CashOutPage.tsx'),
  route('/arus-kas', 'finance/CashFlowLogPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
