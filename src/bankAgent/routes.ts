import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/brilink', 'bankAgent/BankAgentPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
