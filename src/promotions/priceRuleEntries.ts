import type { Category } from '#catalog/categories.ts';
import type {
  AdjustType,
  Direction,
  FloorMode,
  PriceRule,
  PriceRuleConditions,
  PriceRuleInput,
  StockOperator,
  TimeWindow,
} from '#promotions/priceRules.ts';
import { type ScopeChoice, scopeChoiceOf, scopeFieldsOf } from '#promotions/scopeChoice.ts';

/** What the form holds. What the current choices don't use stays typed, and is not sent. */
export interface PriceRuleFormState {
  name: string;
  /** As typed: a rule may also stand behind those of priority 0. */
  priority: string;
  isActive: boolean;
  adjustType: AdjustType;
  direction: Direction;
  percent: number | null;
  multiplier: number | null;
  /** Of the types "nominal" and "override". */
  amount: number;
  covers: ScopeChoice;
  hasPeriod: boolean;
  /** "YYYY-MM-DD", or empty. */
  start: string;
  end: string;
  hasDays: boolean;
  days: number[];
  hasWindows: boolean;
  windows: TimeWindow[];
  hasStock: boolean;
  stockOp: StockOperator;
  stock: number | null;
  floorMode: FloorMode;
  floor: number;
  hasCeiling: boolean;
  ceiling: number;
  hasMaxDelta: boolean;
  maxDelta: number;
  stackable: boolean;
}

export const EMPTY_WINDOW: TimeWindow = { from: '', to: '' };

export function priceRuleFormOf(rule?: PriceRule): PriceRuleFormState {
  const { adjustType = 'percent', adjustValue = 0, conditions } = rule ?? {};
  const { dateRange, daysOfWeek = [], timeWindows = [], stock } = conditions ?? {};
  return {
    name: rule?.name ?? '',
    priority: String(rule?.priority ?? 0),
    isActive: rule?.enabled ?? true,
    adjustType,
    direction: rule?.direction ?? 'surcharge',
    percent: rule && adjustType === 'percent' ? adjustValue : null,
    multiplier: adjustType === 'multiplier' ? adjustValue : null,
    amount: adjustType === 'nominal' || adjustType === 'override' ? adjustValue : 0,
    covers: scopeChoiceOf(rule),
    hasPeriod: Boolean(dateRange),
    start: dateRange?.start ?? '',
    end: dateRange?.end ?? '',
    hasDays: daysOfWeek.length > 0,
    days: daysOfWeek,
    hasWindows: timeWindows.length > 0,
    windows: timeWindows.length > 0 ? timeWindows : [EMPTY_WINDOW],
    hasStock: Boolean(stock),
    stockOp: stock?.op ?? 'lt',
    stock: stock?.value ?? null,
    floorMode: rule?.floorMode ?? 'cost',
    floor: rule?.floorAmount ?? 0,
    hasCeiling: (rule?.ceilingAmount ?? 0) > 0,
    ceiling: rule?.ceilingAmount ?? 0,
    hasMaxDelta: (rule?.maxDelta ?? 0) > 0,
    maxDelta: rule?.maxDelta ?? 0,
    stackable: rule?.stackable ?? false,
  };
}

/** A limit without an amount is none: a ceiling of 0 would give the goods away. */
const limitOf = (isOn: boolean, amount: number) => (isOn && amount > 0 ? amount : null);

/** How the rule changes a price and within which limits, as far as the form is filled in. */
export function adjustmentOf(form: PriceRuleFormState) {
  const { adjustType, percent, multiplier, amount } = form;
  const values = { percent, multiplier, nominal: amount, override: amount };
  const hasDirection = adjustType === 'percent' || adjustType === 'nominal';
  return {
    adjustType,
    adjustValue: values[adjustType] ?? 0,
    direction: hasDirection ? form.direction : ('surcharge' as const),
    floorMode: form.floorMode,
    floorAmount: limitOf(form.floorMode === 'amount', form.floor),
    ceilingAmount: limitOf(form.hasCeiling, form.ceiling),
    maxDelta: limitOf(form.hasMaxDelta, form.maxDelta),
  };
}

/** The first thing that keeps the form from being saved, with its field. */
export function priceRuleProblem(form: PriceRuleFormState) {
  const { scope, categoryIds, productIds } = form.covers;
  if (!form.name.trim()) return { field: 'name', text: 'errNama' } as const;
  if (adjustmentOf(form).adjustValue <= 0) return { field: 'value', text: 'errNilai' } as const;
  if (scope === 'category' && categoryIds.length === 0)
    return { field: 'covers', text: 'errKategori' } as const;
  if (scope === 'product' && productIds.length === 0) return { field: 'covers', text: 'errProduk' } as const;
  if (form.hasStock && form.stock === null) return { field: 'stock', text: 'errStok' } as const;
  if (form.hasWindows && form.windows.some(({ from, to }) => !from !== !to))
    return { field: 'windows', text: 'errJam' } as const;
  return undefined;
}

function conditionsOf(form: PriceRuleFormState): PriceRuleConditions | null {
  const conditions: PriceRuleConditions = {};
  const { start, end, days, stock } = form;
  if (form.hasPeriod && (start || end))
    conditions.dateRange = { ...(start && { start }), ...(end && { end }) };
  if (form.hasDays && days.length > 0) conditions.daysOfWeek = [...days].sort((a, b) => a - b);
  const windows = form.windows.filter(({ from, to }) => from && to);
  if (form.hasWindows && windows.length > 0) conditions.timeWindows = windows;
  if (form.hasStock && stock !== null) conditions.stock = { op: form.stockOp, value: stock };
  return Object.keys(conditions).length > 0 ? conditions : null;
}

export function priceRuleInputOf(form: PriceRuleFormState, categories: readonly Category[]): PriceRuleInput {
  return {
    name: form.name.trim(),
    enabled: form.isActive,
    priority: Number.parseInt(form.priority, 10) || 0,
    target: 'product',
    ...scopeFieldsOf(form.covers, categories),
    channels: ['shop'],
    ...adjustmentOf(form),
    stackable: form.stackable,
    conditions: conditionsOf(form),
  };
}
