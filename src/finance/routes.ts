import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/kas', 'finance/cash/CashAccountsPage.tsx'),
  route('/kas-masuk', 'finance/cash/CashInPage.tsx'),
  route('/kas-keluar', 'finance/cash/CashOutPage.tsx'),
  route('/arus-kas', 'finance/cash/CashFlowLogPage.tsx'),
  route('/hutang-piutang', 'finance/debts/TransactionDebtsPage.tsx'),
  route('/hutang-piutang-umum', 'finance/debts/ManualDebtsPage.tsx'),
  route('/modal', 'finance/books/CapitalEquityPage.tsx'),
  route('/penutupan-buku', 'finance/books/BookClosingPage.tsx'),
  route('/hutang-panjang', 'finance/loans/LongTermLoansPage.tsx'),
  route('/aset-tetap', 'finance/assets/FixedAssetsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
