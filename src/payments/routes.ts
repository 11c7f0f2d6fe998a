import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/payment-methods', 'payments/PaymentMethodsPage.tsx'),
  route('/kalpay', 'payments/kalpay/KalpayMerchantPage.tsx'),
  route('/sa/kalpay', 'payments/desk/KalpayOverviewPage.tsx'),
  route('/sa/kalpay/merchant', 'payments/desk/KalpayMerchantReviewPage.tsx'),
  route('/sa/kalpay/pencairan', 'payments/desk/KalpayPayoutsPage.tsx'),
  route('/sa/kalpay/rekonsiliasi', 'payments/desk/KalpayReconciliationPage.tsx'),
  route('/sa/kalpay/pengaturan', 'payments/desk/KalpaySettingsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [
  route('/pay', 'payments/about/KalpayAboutPage.tsx'),
  route('/pay/syarat', 'payments/about/KalpayTermsPage.tsx'),
  route('/pay/privasi', 'payments/about/KalpayPrivacyPage.tsx'),
];
