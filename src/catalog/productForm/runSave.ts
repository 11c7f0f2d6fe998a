import type { SaveStep } from '#catalog/productForm/planSave.ts';
import type { VariantStep } from '#catalog/productForm/planVariants.ts';
import { productsApi } from '#catalog/products.ts';

/** So many variants are sent at once: hundreds one by one would take a slow network minutes. */
const AT_ONCE = 5;

async function sendVariant(productId: string, { id, body, levelPrices, tiers }: VariantStep) {
  let variantId = id;
  if (variantId === undefined) variantId = (await productsApi.addVariant(productId, body ?? {})).id;
  else if (body) await productsApi.updateVariant(productId, variantId, body);
  if (levelPrices) await productsApi.syncVariantCustomerLevelPrices(productId, variantId, levelPrices);
  if (tiers) await productsApi.syncVariantWholesaleTiers(productId, variantId, tiers);
}

/** Stops at the first failure, and ends only once nothing is under way any more. */
async function sendVariants(productId: string, steps: VariantStep[]) {
  const waiting = [...steps];
  const failures: unknown[] = [];
  async function work() {
    for (let step = waiting.shift(); step && failures.length === 0; step = waiting.shift())
      await sendVariant(productId, step).catch((failure) => failures.push(failure));
  }
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  if (failures.length > 0) throw failures[0];
}

/** Carries out what follows a product's own request. The first failure ends it. */
export async function runSteps(productId: string, steps: SaveStep[]): Promise<void> {
  const variants = steps.filter((step) => step.do === 'variant');
  for (const step of steps) {
    if (step.do === 'levelPrices') await productsApi.syncCustomerLevelPrices(productId, step.prices);
    else if (step.do === 'tiers') await productsApi.syncWholesaleTiers(productId, step.tiers);
    else if (step.do === 'photo') await productsApi.addImage(productId, step.file);
    else if (step.do === 'removeVariant') await productsApi.removeVariant(productId, step.id);
    else if (step === variants[0]) await sendVariants(productId, variants);
  }
}
