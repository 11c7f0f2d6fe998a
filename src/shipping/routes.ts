import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/expeditions', 'shipping/settings/ExpeditionsPage.tsx'),
  route('/integrasi/pengiriman', 'shipping/integration/ShippingIntegrationPage.tsx'),
  route('/cek-ongkir', 'shipping/rates/ShippingRateCheckPage.tsx'),
  route('/pengiriman-kurir', 'shipping/couriers/CourierDispatchPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [
  route('/kurir', 'shipping/courierApp/CourierAppPage.tsx'),
  route('/kurir/invoice', 'shipping/courierApp/CourierInvoicePage.tsx'),
];
