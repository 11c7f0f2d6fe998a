import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/ppob', 'ppob/PpobStorePage.tsx'),
  route('/sa/ppob-katalog', 'ppob/catalog/PpobCatalogPage.tsx'),
  route('/sa/ppob-tertahan', 'ppob/desk/PpobHeldTransactionsPage.tsx'),
  route('/sa/topup-manual', 'ppob/desk/ManualTopupReviewPage.tsx'),
  route('/sa/bank-accounts', 'ppob/desk/PlatformBankAccountsPage.tsx'),
  route('/sa/ppob-saldo', 'ppob/desk/PpobSupplierBalancePage.tsx'),
  route('/sa/ppob-harga-log', 'ppob/desk/PpobPriceLogPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
