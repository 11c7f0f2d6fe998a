import { layout, type RouteConfigEntry, route } from '@react-router/dev/routes';

/** Each stands twice: in the store's frame under "/mart", and in the marketplace's own panel under "/madmin". */
const SCREENS = {
  '': 'panel/MarketplaceHomePage.tsx',
  '/orders': 'orders/MarketplaceOrdersPage.tsx',
  '/payment': 'orders/MarketplacePaymentsPage.tsx',
  '/payout': 'payouts/MarketplacePayoutsPage.tsx',
  '/dispute': 'disputes/MarketplaceDisputesPage.tsx',
  '/sellers': 'sellers/MarketplaceSellersPage.tsx',
  '/products': 'products/MarketplaceProductsPage.tsx',
  '/categories': 'categories/MarketplaceCategoriesPage.tsx',
  '/commission': 'commission/MarketplaceCommissionPage.tsx',
  '/reports': 'reports/MarketplaceReportsPage.tsx',
  '/payment-methods': 'methods/MarketplacePaymentMethodsPage.tsx',
  '/banner': 'banners/MarketplaceBannersPage.tsx',
  '/promo': 'vouchers/MarketplacePromoPage.tsx',
  '/settings': 'settings/MarketplaceSettingsPage.tsx',
};

export const adminRoutes: RouteConfigEntry[] = [
  ...Object.entries(SCREENS).map(([path, file]) => route(`/mart${path}`, `marketplace/${file}`)),
  route('/mart/voucher', 'marketplace/vouchers/MarketplaceVouchersPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [
  layout('marketplace/panel/MarketplacePanelLayout.tsx', [
    ...Object.entries(SCREENS).map(([path, file]) =>
      route(`/madmin${path}`, `marketplace/${file}`, { id: `/madmin${path}` }),
    ),
    route('/madmin/login', 'marketplace/panel/MarketplaceAdminLoginPage.tsx'),
  ]),
];
