import type { PagedList } from '#core/api.ts';

/** An answer may also be the bare rows: these are all there are. */
export function asPage<Row>(answer: Row[] | PagedList<Row>): PagedList<Row> {
  if (!Array.isArray(answer)) return answer;
  const { length } = answer;
  return { data: answer, meta: { total: length, page: 1, limit: length, totalPages: 1 } };
}

/**
 * Reads a list to its end. The backend may put fewer rows on a page than it was asked for, and a
 * record made meanwhile pushes one onto the next page: that one is there only once. A query's `signal`
 * ends the reading with the screen that it was for.
 */
export async function readAllPages<Row extends { id: string }>(
  read: (page: number) => Promise<PagedList<Row>>,
  signal?: AbortSignal,
): Promise<Row[]> {
  const rows = new Map<string, Row>();
  for (let page = 1, seen = 0; ; page++) {
    signal?.throwIfAborted();
    const { data, meta } = await read(page);
    for (const row of data) rows.set(row.id, row);
    seen += data.length;
    if (data.length === 0 || seen >= meta.total) return [...rows.values()];
  }
}
