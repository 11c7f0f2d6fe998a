import { RecipeForm } from '#inventory/recipes/RecipeForm.tsx';

export default function NewRecipePage() {
  return <RecipeForm />;
}
