import { useLang } from '#core/lang.tsx';
import type { Choice } from '#ui/ChoiceRow.tsx';

const LABELS = {
  newest: { id: 'Terbaru', en: 'Newest' },
  oldest: { id: 'Terlama', en: 'Oldest' },
  'name-asc': { id: 'A–Z', en: 'A–Z' },
  'name-desc': { id: 'Z–A', en: 'Z–A' },
};

/** The four orders that most lists offer, the default first. */
export function useCommonSorts(): Choice[] {
  const { lang } = useLang();
  return Object.entries(LABELS).map(([value, label]) => ({ value, label: label[lang] }));
}

const collator = new Intl.Collator('id', { numeric: true });

/** The same four orders for rows that are sorted here. */
export const commonOrder: Record<string, (a: OrderedRow, b: OrderedRow) => number> = {
  newest: (a, b) => compareTimes(b, a),
  oldest: (a, b) => compareTimes(a, b),
  'name-asc': (a, b) => collator.compare(a.name, b.name),
  'name-desc': (a, b) => collator.compare(b.name, a.name),
};

interface OrderedRow {
  name: string;
  createdAt?: string;
}

function compareTimes(a: OrderedRow, b: OrderedRow): number {
  return (a.createdAt ?? '').localeCompare(b.createdAt ?? '');
}
