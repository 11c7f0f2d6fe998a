import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/sa/dashboard', 'platform/dashboard/PlatformDashboardPage.tsx'),
  route('/sa/semua-toko', 'platform/stores/PlatformStoresPage.tsx'),
  route('/sa/verifikasi', 'platform/verifications/StoreVerificationPage.tsx'),
  route('/sa/log-aktivitas', 'platform/activityLog/ActivityLogPage.tsx'),
  route('/sa/client-errors', 'platform/clientErrors/ClientErrorsPage.tsx'),
  route('/sa/marketplace', 'platform/marketplaces/PlatformMarketplacesPage.tsx'),
  route('/sa/pengumuman', 'platform/announcements/AnnouncementsPage.tsx'),
  route('/sa/pengaturan-platform', 'platform/settings/PlatformSettingsPage.tsx'),
  route('/sa/white-label', 'platform/brands/WhiteLabelAdminPage.tsx'),
  route('/sa/white-label/:id', 'platform/brands/WhiteLabelDetailPage.tsx'),
  route('/sa/pengaturan-aplikasi', 'platform/brands/BrandSettingsPage.tsx'),
  route('/sa/twa', 'platform/apps/MobileAppsPage.tsx'),
  route('/sa/admin-app', 'platform/apps/AdminAppPage.tsx'),
  route('/sa/admin', 'platform/admins/PlatformAdminsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
