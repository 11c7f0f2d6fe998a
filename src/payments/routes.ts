import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/payment-methods', 'payments/PaymentMethodsPage.tsx'),
  route('/kalpay', 'payments/kalpay/KalpayMerchantPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [
  route('/pay', 'payments/about/KalpayAboutPage.tsx'),
  route('/pay/syarat', 'payments/about/KalpayTermsPage.tsx'),
  route('/pay/privasi', 'payments/about/KalpayPrivacyPage.tsx'),
];
