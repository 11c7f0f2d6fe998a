import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/gadai', 'pawn/PawnTicketListPage.tsx'),
  route('/gadai/new', 'pawn/NewPawnTicketPage.tsx'),
  route('/gadai/detail', 'pawn/PawnTicketDetailPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
