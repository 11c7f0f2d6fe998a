import type { QueryClient, QueryKey } from '@tanstack/react-query';

interface Row {
  id: string;
}

/** What a query may hold: plain rows, a page of them, or several pages. */
type Held = Row[] | { data?: unknown; pages?: Held[] } | undefined;

function patched(held: Held, id: string, changes: object): Held {
  if (Array.isArray(held)) return held.map((row) => (row?.id === id ? { ...row, ...changes } : row));
  if (held?.pages) return { ...held, pages: held.pages.map((page) => patched(page, id, changes)) };
  return Array.isArray(held?.data) ? { ...held, data: patched(held.data, id, changes) } : held;
}

function rowsOf(held: Held): Row[] {
  if (Array.isArray(held)) return held;
  if (held?.pages) return held.pages.flatMap(rowsOf);
  return Array.isArray(held?.data) ? held.data : [];
}

/** Changes a row in every list that was read under a key, until the next read. */
export function patchRow(queryClient: QueryClient, key: QueryKey, id: string, changes: object): void {
  queryClient.setQueriesData<Held>({ queryKey: key }, (held) => patched(held, id, changes));
}

/** A row as the lists under a key hold it. */
export function rowUnder(queryClient: QueryClient, key: QueryKey, id: string): Row | undefined {
  return queryClient
    .getQueriesData<Held>({ queryKey: key })
    .flatMap(([, held]) => rowsOf(held))
    .find((row) => row?.id === id);
}
