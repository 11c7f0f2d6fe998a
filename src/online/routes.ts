import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/online-orders', 'online/orders/OnlineOrdersPage.tsx'),
  route('/online-topups', 'online/wallets/OnlineTopupsPage.tsx'),
  route('/online-onboarding', 'online/setup/OnlineOnboardingPage.tsx'),
  route('/online-settings', 'online/setup/OnlineSettingsPage.tsx'),
  route('/online-categories', 'online/content/OnlineCategoriesPage.tsx'),
  route('/online-banner', 'online/content/OnlineBannersPage.tsx'),
  route('/product-reviews', 'online/reviews/ProductReviewsPage.tsx'),
  route('/online-broadcast', 'online/broadcasts/OnlineBroadcastPage.tsx'),
  route('/customer-chat', 'online/chat/CustomerChatPage.tsx'),
  route('/integrasi/ai-chat', 'online/aiChat/AiChatIntegrationPage.tsx'),
  route('/aichat', 'online/aiChat/AiChatPartnerPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
