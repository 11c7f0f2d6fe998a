import { exactAmount } from '#core/money.ts';
import type { SppgIngredient, SppgMenuItem, SppgTargetGroup } from '#kitchen/sppgRecords.ts';

/** What a portion should give each group. */
export const SPPG_AKG_TARGETS: Record<SppgTargetGroup, { kcal: number; protein: number }> = {
  SD: { kcal: 500, protein: 12 },
  SMP: { kcal: 600, protein: 15 },
  SMA: { kcal: 700, protein: 20 },
  UMUM: { kcal: 600, protein: 15 },
};

export const TARGET_GROUPS = Object.keys(SPPG_AKG_TARGETS) as SppgTargetGroup[];

interface Portion {
  kcal: number;
  protein: number;
}

/** Whether a portion gives its group enough; undefined for a group without a target. */
export function meetsTarget(
  { kcal, protein }: Portion,
  group: string | null | undefined,
): boolean | undefined {
  const target = SPPG_AKG_TARGETS[group as SppgTargetGroup];
  return target && kcal >= target.kcal && protein >= target.protein;
}

export const proteinText = (grams: number) => `${grams.toFixed(1).replace('.', ',')}g`;

/** What a recipe costs and gives for one portion. What an ingredient doesn't tell counts as nothing. */
export function portionOf(
  lines: Pick<SppgMenuItem, 'bahanId' | 'qtyPerPortion'>[],
  ingredients: SppgIngredient[],
): Portion & { cost: number } {
  const sum = (field: 'costPrice' | 'kcalPerUnit' | 'proteinPerUnit') =>
    exactAmount(
      lines.reduce((total, { bahanId, qtyPerPortion }) => {
        const ingredient = ingredients.find(({ id }) => id === bahanId);
        return total + qtyPerPortion * (ingredient?.[field] ?? 0);
      }, 0),
    );
  return { cost: sum('costPrice'), kcal: sum('kcalPerUnit'), protein: sum('proteinPerUnit') };
}
