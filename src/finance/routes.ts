import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/kas', 'finance/CashAccountsPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
