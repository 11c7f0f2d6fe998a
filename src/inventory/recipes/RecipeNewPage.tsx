import { RecipeForm } from '#inventory/recipes/RecipeForm.tsx';

export default function RecipeNewPage() {
  return <RecipeForm />;
}
