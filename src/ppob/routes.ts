import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/ppob', 'ppob/PpobStorePage.tsx'),
  route('/sa/ppob-produk', 'ppob/catalog/PpobDefaultProductsPage.tsx'),
  route('/sa/ppob-katalog', 'ppob/catalog/PpobCatalogPage.tsx'),
  route('/sa/ppob-tertahan', 'ppob/desk/PpobHeldTransactionsPage.tsx'),
  route('/sa/topup-manual', 'ppob/desk/ManualTopupReviewPage.tsx'),
  route('/sa/bank-accounts', 'ppob/desk/PlatformBankAccountsPage.tsx'),
  route('/sa/ppob-saldo', 'ppob/desk/PpobSupplierBalancePage.tsx'),
  route('/sa/ppob-harga-log', 'ppob/desk/PpobPriceLogPage.tsx'),
  route('/sa/ppob-digiflazz', 'ppob/catalog/PpobSupplierMirrorPage.tsx'),
  route('/sa/ppob-master', 'ppob/catalog/PpobMasterPage.tsx'),
  route('/sa/ppob-jalur', 'ppob/catalog/PpobChannelsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
