import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/stok', 'inventory/stock/StockPage.tsx'),
  route('/mutasi-stok', 'inventory/stock/StockMutationsPage.tsx'),
  route('/stock-opname', 'inventory/stockTakes/StockOpnamePage.tsx'),
  route('/bahan-baku', 'inventory/materials/RawMaterialsPage.tsx'),
  route('/resep', 'inventory/recipes/RecipesPage.tsx'),
  route('/resep/new', 'inventory/recipes/NewRecipePage.tsx'),
  route('/resep/edit', 'inventory/recipes/EditRecipePage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
