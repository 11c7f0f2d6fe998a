/** How rows are searched, filtered and sorted when they are all at hand. */
export interface Arrangement<Row, Filters = Record<string, string>> {
  /** The text of a row that the search looks through; without it the search keeps every row. */
  searchIn?: (row: Row) => string;
  keep?: (row: Row, filters: Filters) => boolean;
  /** How a sort key orders the rows; a key without an entry keeps their order. */
  order?: Record<string, (a: Row, b: Row) => number>;
}

export function arrangeRows<Row, Filters>(
  rows: Row[],
  { searchIn, keep, order }: Arrangement<Row, Filters>,
  { search = '', sort = '', filters }: { search?: string; sort?: string; filters: Filters },
): Row[] {
  const wanted = search.trim().toLowerCase();
  const kept = rows.filter(
    (row) =>
      (!searchIn || !wanted || searchIn(row).toLowerCase().includes(wanted)) && (!keep || keep(row, filters)),
  );
  return order?.[sort] ? kept.sort(order[sort]) : kept;
}
