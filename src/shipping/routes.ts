import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/expeditions', 'shipping/settings/ExpeditionsPage.tsx'),
  route('/integrasi/pengiriman', 'shipping/integration/ShippingIntegrationPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
