import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/sppg/titik', 'kitchen/SppgPointsPage.tsx'),
  route('/sppg/bahan', 'kitchen/SppgIngredientsPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
