import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/products', 'catalog/products/ProductsPage.tsx'),
  route('/bundel', 'catalog/bundles/BundlesPage.tsx'),
  route('/bundel/new', 'catalog/bundles/BundleNewPage.tsx'),
  route('/bundel/edit', 'catalog/bundles/BundleEditPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
