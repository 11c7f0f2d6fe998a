import { index, type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/mail', 'site/mail/MailPage.tsx'),
  route('/report-issue', 'site/issues/ReportIssuePage.tsx'),
  route('/perlengkapan-kasir', 'site/officialShop/CashierEquipmentPage.tsx'),
  route('/download-app', 'site/AppDownloadPage.tsx'),
  route('/coming-soon', 'site/ComingSoonPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [
  index('site/landing/LandingPage.tsx'),
  route('/bantuan', 'site/help/HelpPage.tsx'),
  route('/docs', 'site/apiDocs/ApiDocsPage.tsx'),
  route('/preview', 'site/preview/PreviewHubPage.tsx'),
  route('/syarat', 'site/legal/TermsPage.tsx'),
  route('/privasi', 'site/legal/PrivacyPage.tsx'),
  route('/tentang', 'site/legal/AboutPage.tsx'),
  route('/public/delete-account', 'site/accountDeletion/AccountDeletionPage.tsx'),
  route('/product/marketplace', 'site/marketplace/MarketplaceSalesPage.tsx'),
];
