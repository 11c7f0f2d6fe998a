import type { PosVariant } from '#pos/posApi.ts';

interface VariantTypeChoice {
  id: string;
  name: string;
  values: { id: string; value: string }[];
}

/** The variant types with their values, each in the order in which the variants name them. */
export function variantTypes(variants: readonly PosVariant[]): VariantTypeChoice[] {
  const types = new Map<string, VariantTypeChoice>();
  for (const { id, value, variantType } of variants.flatMap((variant) => variant.variantValues ?? [])) {
    if (!variantType) continue;
    const type = types.get(variantType.id) ?? { ...variantType, values: [] };
    types.set(variantType.id, type);
    if (!type.values.some((known) => known.id === id)) type.values.push({ id, value });
  }
  return [...types.values()];
}

/** The variant that has exactly the chosen values. */
export function findVariant(
  variants: readonly PosVariant[],
  valueIds: readonly string[],
): PosVariant | undefined {
  const wanted = [...valueIds].sort().join();
  if (!wanted) return undefined;
  return variants.find((variant) => {
    const own = (variant.variantValues ?? []).map(({ id }) => id);
    return own.sort().join() === wanted;
  });
}
