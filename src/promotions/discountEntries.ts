import type { Category } from '#catalog/categories.ts';
import type { Discount, DiscountInput } from '#promotions/discounts.ts';
import { type ScopeChoice, scopeChoiceOf, scopeFieldsOf } from '#promotions/scopeChoice.ts';

/** What the form holds. What the current choices don't use stays typed, and is not sent. */
export interface DiscountFormState {
  name: string;
  type: DiscountInput['type'];
  percent: number | null;
  amount: number;
  hasCap: boolean;
  cap: number;
  covers: ScopeChoice;
  hasPeriod: boolean;
  /** "YYYY-MM-DD", or empty. */
  start: string;
  end: string;
  isActive: boolean;
  minPurchase: number;
}

export function discountFormOf(discount?: Discount): DiscountFormState {
  const isPercent = discount?.type !== 'nominal';
  const cap = discount?.maxDiscount ?? 0;
  return {
    name: discount?.name ?? '',
    type: isPercent ? 'percent' : 'nominal',
    percent: discount && isPercent ? discount.value : null,
    amount: discount && !isPercent ? discount.value : 0,
    hasCap: cap > 0,
    cap,
    covers: scopeChoiceOf(discount),
    hasPeriod: Boolean(discount?.startDate || discount?.endDate),
    start: discount?.startDate?.slice(0, 10) ?? '',
    end: discount?.endDate?.slice(0, 10) ?? '',
    isActive: discount ? discount.status === 'active' : true,
    minPurchase: discount?.minPurchase ?? 0,
  };
}

/** The first thing that keeps the form from being saved, with its field. */
export function discountProblem(form: DiscountFormState) {
  const { scope, categoryIds, productIds } = form.covers;
  const percent = form.percent ?? 0;
  if (!form.name.trim()) return { field: 'name', text: 'errorNamaKosong' } as const;
  if (form.type === 'percent' && (percent < 1 || percent > 100))
    return { field: 'value', text: 'errorPersen' } as const;
  if (form.type === 'nominal' && form.amount <= 0) return { field: 'value', text: 'errorNominal' } as const;
  if (scope === 'category' && categoryIds.length === 0)
    return { field: 'covers', text: 'errorPilihKategori' } as const;
  if (scope === 'product' && productIds.length === 0)
    return { field: 'covers', text: 'errorPilihProduk' } as const;
  return undefined;
}

export function discountInputOf(form: DiscountFormState, categories: readonly Category[]): DiscountInput {
  return {
    name: form.name.trim(),
    type: form.type,
    value: form.type === 'percent' ? (form.percent ?? 0) : form.amount,
    maxDiscount: form.hasCap && form.cap > 0 ? form.cap : null,
    ...scopeFieldsOf(form.covers, categories),
    minPurchase: form.minPurchase,
    startDate: (form.hasPeriod && form.start) || null,
    endDate: (form.hasPeriod && form.end) || null,
    status: form.isActive ? 'active' : 'inactive',
  };
}

/** A made-up campaign, to try the form with. */
export function sampleDiscount(): DiscountFormState {
  const random = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1));
  return {
    ...discountFormOf(),
    name: `Promo Test ${random(100, 999)}`,
    percent: random(1, 6) * 5,
    minPurchase: 50_000,
  };
}
