import { useQuery } from '@tanstack/react-query';
import { MATERIALS_KEY, readRawMaterials } from '#inventory/rawMaterials.ts';
import type { Recipe } from '#inventory/recipes/recipes.ts';

/** Tells the materials of recipes that the store has deleted since: they come without a name. */
export function useDeletedMaterials(recipes: Recipe[]): (id: string) => boolean {
  const unnamed = recipes
    .flatMap(({ ingredients }) => ingredients)
    .filter(({ rawMaterial }) => !rawMaterial?.name);
  const { data } = useQuery({
    queryKey: [...MATERIALS_KEY, 'ids'],
    queryFn: async () => new Set((await readRawMaterials()).map(({ id }) => id)),
    enabled: unnamed.length > 0,
  });
  return (id) => data?.has(id) === false && unnamed.some(({ rawMaterialId }) => rawMaterialId === id);
}
