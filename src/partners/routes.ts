import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/mitra', 'partners/PartnerProgramPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
