import { formatRupiah, unbroken } from '#core/format.ts';
import type { TextDictionary, Translate } from '#core/lang.tsx';
import type { PriceRule } from '#promotions/priceRules.ts';

export const PRICE_RULE_TEXTS = {
  id: {
    tanpaKondisi: 'Selalu berlaku',
    kondisiTanggal: 'tanggal',
    kondisiHari: 'hari tertentu',
    kondisiStok: 'stok {op} {v}',
    hari_0: 'Min',
    hari_1: 'Sen',
    hari_2: 'Sel',
    hari_3: 'Rab',
    hari_4: 'Kam',
    hari_5: 'Jum',
    hari_6: 'Sab',
  },
  en: {
    tanpaKondisi: 'Always applies',
    kondisiTanggal: 'date',
    kondisiHari: 'specific days',
    kondisiStok: 'stock {op} {v}',
    hari_0: 'Sun',
    hari_1: 'Mon',
    hari_2: 'Tue',
    hari_3: 'Wed',
    hari_4: 'Thu',
    hari_5: 'Fri',
    hari_6: 'Sat',
  },
} satisfies TextDictionary;

const OPERATORS: Record<string, string> = { lt: '<', lte: '≤', gt: '>', gte: '≥' };

/** What a rule does to a price: "+20%", "−Rp 5.000", "×1,5", "= Rp 15.000". */
export function adjustmentLabel({
  adjustType,
  adjustValue,
  direction,
}: Pick<PriceRule, 'adjustType' | 'adjustValue' | 'direction'>): string {
  const sign = direction === 'discount' ? '−' : '+';
  const labels = {
    percent: `${sign}${adjustValue}%`,
    nominal: sign + formatRupiah(adjustValue),
    multiplier: `×${String(adjustValue).replace('.', ',')}`,
    override: `= ${formatRupiah(adjustValue)}`,
  };
  return labels[adjustType] ?? '';
}

/** When a rule applies, in parts that no line may break. Of several times of day the first stands for all. */
export function conditionsOf(
  { conditions }: Pick<PriceRule, 'conditions'>,
  t: Translate<keyof (typeof PRICE_RULE_TEXTS)['id']>,
): string[] {
  const { timeWindows = [], daysOfWeek = [], dateRange, stock } = conditions ?? {};
  const parts: string[] = [];
  if (timeWindows[0]) parts.push(`${timeWindows[0].from}–${timeWindows[0].to}`);
  if (daysOfWeek.length > 3) parts.push(t('kondisiHari'));
  else if (daysOfWeek.length > 0) parts.push(daysOfWeek.map((day) => t(`hari_${day}`)).join(', '));
  if (dateRange) parts.push(t('kondisiTanggal'));
  if (stock) parts.push(t('kondisiStok', { op: OPERATORS[stock.op] ?? stock.op, v: stock.value }));
  return (parts.length > 0 ? parts : [t('tanpaKondisi')]).map(unbroken);
}
