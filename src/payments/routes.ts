import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/payment-methods', 'payments/PaymentMethodsPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
