import { formatNumber } from '#core/format.ts';
import type { ListColumn } from '#ui/lists/listTypes.ts';
import type { PagedListState } from '#ui/lists/usePagedList.ts';

/** A first column that numbers the rows, on from one page to the next. */
export function rowNumbers({
  page,
  perPage,
}: Pick<PagedListState<unknown>, 'page' | 'perPage'>): ListColumn<unknown> {
  return {
    head: '#',
    isNumber: true,
    cell: (_row, place) => formatNumber((page - 1) * perPage + place + 1),
  };
}
