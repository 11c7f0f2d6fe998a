import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/menu', 'shell/menu/MenuPage.tsx'),
  route('/susun-menu', 'shell/menu/SusunMenuPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
