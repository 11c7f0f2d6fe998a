import { type TextDictionary, useT } from '#core/lang.tsx';
import { RecipeForm } from '#inventory/recipes/RecipeForm.tsx';
import { RECIPES_KEY, recipesApi } from '#inventory/recipes/recipes.ts';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';

const TEXTS = {
  id: { resep: 'Resep Produk', edit: 'Edit Resep', gagal: 'Gagal memuat resep' },
  en: { resep: 'Product Recipes', edit: 'Edit Recipe', gagal: 'Failed to load recipe' },
} satisfies TextDictionary;

export default function EditRecipePage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={RECIPES_KEY}
      load={recipesApi.get}
      notFound={t('gagal')}
      title={t('edit')}
      parentLabel={t('resep')}
      parentHref="/resep"
    >
      {(recipe, keptAs) => <RecipeForm recipe={recipe} keptAs={keptAs} />}
    </LoadedForm>
  );
}
