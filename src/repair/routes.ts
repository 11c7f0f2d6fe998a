import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/service-hp', 'repair/ServiceTicketListPage.tsx'),
  route('/service-hp/new', 'repair/NewServiceTicketPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
