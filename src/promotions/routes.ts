import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/discounts', 'promotions/DiscountsPage.tsx'),
  route('/discounts/new', 'promotions/DiscountNewPage.tsx'),
  route('/discounts/edit', 'promotions/DiscountEditPage.tsx'),
  route('/vouchers', 'promotions/VouchersPage.tsx'),
  route('/harga-dinamis', 'promotions/PriceRulesPage.tsx'),
  route('/harga-dinamis/new', 'promotions/NewPriceRulePage.tsx'),
  route('/harga-dinamis/edit', 'promotions/EditPriceRulePage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
