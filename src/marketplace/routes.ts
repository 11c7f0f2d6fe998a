import { layout, type RouteConfigEntry, route } from '@react-router/dev/routes';

/** Each stands twice: in the store's frame under "/mart", and in the marketplace's own panel under "/madmin". */
const SCREENS = {
  '': 'panel/MarketplaceHomePage.tsx',
  '/orders': 'orders/MarketplaceOrdersPage.tsx',
  '/payment': 'orders/MarketplacePaymentsPage.tsx',
  '/payout': 'payouts/MarketplacePayoutsPage.tsx',
  '/dispute': 'disputes/MarketplaceDisputesPage.tsx',
};

const under = (base: string): RouteConfigEntry[] =>
  Object.entries(SCREENS).map(([path, file]) =>
    route(base + path, `marketplace/${file}`, { id: `${base}${path}` }),
  );

export const adminRoutes: RouteConfigEntry[] = under('/mart');

export const openRoutes: RouteConfigEntry[] = [
  layout('marketplace/panel/MarketplacePanelLayout.tsx', [
    ...under('/madmin'),
    // Until they are built, as in the store's menu.
    ...['sellers', 'products', 'banner', 'commission', 'categories', 'payment-methods', 'settings'].map(
      (name) => route(`/madmin/${name}`, 'shell/SoonPage.tsx', { id: `soon/madmin/${name}` }),
    ),
    route('/madmin/login', 'marketplace/panel/MarketplaceAdminLoginPage.tsx'),
  ]),
];
