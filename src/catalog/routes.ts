import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/products', 'catalog/products/ProductsPage.tsx'),
  route('/categories', 'catalog/categories/CategoriesPage.tsx'),
  route('/variants', 'catalog/variants/VariantTypesPage.tsx'),
  route('/bundel', 'catalog/bundles/BundlesPage.tsx'),
  route('/bundel/new', 'catalog/bundles/NewBundlePage.tsx'),
  route('/bundel/edit', 'catalog/bundles/EditBundlePage.tsx'),
  route('/products/new', 'catalog/productForm/NewProductPage.tsx'),
  route('/products/edit', 'catalog/productForm/EditProductPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
