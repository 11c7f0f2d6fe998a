import type {
  PpobCatalogRow,
  PpobCategory,
  PpobOperator,
  PpobRowChange,
  PpobSubOperator,
} from '#ppob/catalog/ppobCatalog.ts';
import { type GroupLevel, UNGROUPED } from '#ppob/productGroups.ts';

export type Grouped = Pick<PpobCatalogRow, 'category' | 'operator' | 'subOperator'>;

/** Under which groups the operators' lists are narrowed. */
export const GROUP_LEVELS: GroupLevel<Grouped>[] = [
  { key: 'category', label: 'Group', nameOf: ({ category }) => category || UNGROUPED },
  { key: 'operator', label: 'Subgroup', nameOf: ({ operator }) => operator || UNGROUPED },
  { key: 'subOperator', label: 'Sub-subgroup', nameOf: ({ subOperator }) => subOperator || '' },
];

const joined = (names: (string | null | undefined)[]) => names.filter(Boolean).join(' > ');

/** "PULSA > TELKOMSEL", as a cell shows and takes it. */
export const groupPath = ({ category, operator, subOperator }: Grouped) =>
  joined([category, operator, subOperator]);

/** The groups that a typed path names; undefined when they are the product's own. */
export function typedGroups(text: string, row: Grouped): Grouped | undefined {
  const names = text.split('>').map((name) => name.trim());
  const [category = '', operator = '', subOperator = null] = names.filter(Boolean);
  const isSame =
    category === (row.category ?? '') && operator === (row.operator ?? '') && subOperator === row.subOperator;
  return isSame ? undefined : { category, operator, subOperator };
}

export interface Master {
  categories: PpobCategory[];
  operators: PpobOperator[];
  subOperators: PpobSubOperator[];
}

/** Every path that the groups or the products know. */
export function knownPaths({ categories, operators, subOperators }: Master, rows: Grouped[]): string[] {
  const paths = new Set(categories.map(({ name }) => name));
  const categoryOf = new Map(categories.map(({ id, name }) => [id, name]));
  const pathOf = new Map<string, string>();
  for (const { id, name, categoryId } of operators) {
    const category = categoryOf.get(categoryId);
    if (category) pathOf.set(id, joined([category, name]));
  }
  for (const path of pathOf.values()) paths.add(path);
  for (const { name, operatorId } of subOperators) {
    const path = pathOf.get(operatorId);
    if (path) paths.add(joined([path, name]));
  }
  for (const { category, operator, subOperator } of rows) {
    if (!category) continue;
    paths.add(category);
    if (operator) paths.add(joined([category, operator]));
    if (operator && subOperator) paths.add(joined([category, operator, subOperator]));
  }
  return [...paths].sort();
}

export const sourceOf = (row: PpobCatalogRow) => row.sourcing[0];
export const buyPriceOf = (row: PpobCatalogRow) => Number(sourceOf(row)?.buyPrice ?? 0);
export const marginOf = (row: PpobCatalogRow) => Number(row.sellPrice) - buyPriceOf(row);
export const nominalOf = ({ nominal }: Pick<PpobCatalogRow, 'nominal'>) =>
  nominal === null ? null : Number(nominal);

/** A margin is sent as the price that follows from it; a buy price with the one that keeps the margin. */
export type CatalogEdit = PpobRowChange & { margin?: number };

/** What a row shows from a change on, until it was read again. */
export function changedRow(row: PpobCatalogRow, change: CatalogEdit): Partial<PpobCatalogRow> {
  const { sourcingId, supplierSku, buyPrice, margin, ...fields } = change;
  if (margin !== undefined) return { sellPrice: buyPriceOf(row) + margin };
  if (!sourcingId) return fields;
  const sourcing = row.sourcing.map((source) =>
    source.id === sourcingId
      ? { ...source, supplierSku: supplierSku ?? source.supplierSku, buyPrice: buyPrice ?? source.buyPrice }
      : source,
  );
  return { ...fields, sourcing, ...(buyPrice !== undefined && { sellPrice: buyPrice + marginOf(row) }) };
}

const byText = new Intl.Collator('id').compare;

type SortValue = string | number | null | undefined;

/** What is missing stands last, whichever way the rest is sorted. */
function orderBy(sortValue: (row: PpobCatalogRow) => SortValue, sign: 1 | -1) {
  return (one: PpobCatalogRow, other: PpobCatalogRow): number => {
    const [a, b] = [sortValue(one) ?? null, sortValue(other) ?? null];
    if (a === null || b === null) return Number(a === null) - Number(b === null);
    return sign * (typeof a === 'number' && typeof b === 'number' ? a - b : byText(String(a), String(b)));
  };
}

const SORT_VALUES: Record<string, (row: PpobCatalogRow) => SortValue> = {
  categoryPath: (row) => groupPath(row) || UNGROUPED,
  code: (row) => sourceOf(row)?.supplierSku ?? '',
  name: ({ name }) => name,
  nominal: nominalOf,
  buyPrice: (row) => sourceOf(row) && buyPriceOf(row),
  margin: (row) => sourceOf(row) && marginOf(row),
  sellPrice: ({ sellPrice }) => Number(sellPrice),
  type: ({ type }) => type,
  status: ({ status }) => status,
};

export const CATALOG_ORDER = Object.fromEntries(
  Object.entries(SORT_VALUES).flatMap(([key, sortValue]) => [
    [`${key}-asc`, orderBy(sortValue, 1)],
    [`${key}-desc`, orderBy(sortValue, -1)],
  ]),
);
