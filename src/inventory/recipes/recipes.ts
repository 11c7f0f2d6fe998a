import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

export interface RecipeIngredient {
  rawMaterialId: string;
  rawMaterial?: { name: string; unit: string };
  /** For one batch, in `unit`, which may be another one than the material's own. */
  qty: number;
  unit: string;
}

/** What goes into a product that the shop makes. */
export interface Recipe {
  id: string;
  productId: string;
  product?: { name?: string };
  /** What one batch gives. */
  yields: number;
  yieldUnit: string;
  ingredients: RecipeIngredient[];
  notes: string | null;
}

export type RecipeInput = Pick<Recipe, 'productId' | 'yields' | 'yieldUnit' | 'notes'> & {
  ingredients: Omit<RecipeIngredient, 'rawMaterial'>[];
};

export const RECIPES_KEY = ['recipes'];

const pathOf = (id: string) => recordPath('/recipes', id);

export const recipesApi = {
  list: (params: { sort?: string; page?: number; limit?: number }) =>
    apiFetch<PagedList<Recipe>>(`/recipes${qs(params)}`),
  get: (id: string) => apiFetch<Recipe>(pathOf(id)),
  create: (recipe: RecipeInput) => sendOnce<Recipe>('POST', '/recipes', recipe),
  update: (id: string, recipe: RecipeInput) => apiSend('PUT', pathOf(id), recipe),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};

export const recipeName = ({ product, productId }: Recipe) => product?.name || productId;
export const ingredientName = ({ rawMaterial, rawMaterialId }: RecipeIngredient) =>
  rawMaterial?.name || rawMaterialId;
