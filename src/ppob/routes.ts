import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/ppob', 'ppob/PpobStorePage.tsx'),
  route('/sa/ppob-katalog', 'ppob/catalog/PpobCatalogPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
