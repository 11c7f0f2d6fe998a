import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/orders', 'sales/OrdersPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
