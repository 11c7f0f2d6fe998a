import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [route('/products', 'catalog/products/ProductsPage.tsx')];

export const openRoutes: RouteConfigEntry[] = [];
