import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/stok', 'inventory/stock/StockPage.tsx'),
  route('/mutasi-stok', 'inventory/stock/StockMutationsPage.tsx'),
  route('/stock-opname', 'inventory/stockTakes/StockTakesPage.tsx'),
  route('/bahan-baku', 'inventory/materials/MaterialsPage.tsx'),
  route('/resep', 'inventory/recipes/RecipesPage.tsx'),
  route('/resep/new', 'inventory/recipes/RecipeNewPage.tsx'),
  route('/resep/edit', 'inventory/recipes/RecipeEditPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [];
