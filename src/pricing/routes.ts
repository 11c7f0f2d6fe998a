import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/customers', 'pricing/CustomersPage.tsx'),
  route('/customer-levels', 'pricing/CustomerLevelsPage.tsx'),
  route('/discounts', 'pricing/DiscountsPage.tsx'),
  route('/discounts/new', 'pricing/DiscountNewPage.tsx'),
  route('/discounts/edit', 'pricing/DiscountEditPage.tsx'),
  route('/vouchers', 'pricing/VouchersPage.tsx'),
  route('/harga-dinamis', 'pricing/PriceRulesPage.tsx'),
  route('/harga-dinamis/new', 'pricing/PriceRuleNewPage.tsx'),
  route('/harga-dinamis/edit', 'pricing/PriceRuleEditPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
