import type { QueryClient, QueryKey } from '@tanstack/react-query';

interface Row {
  id: string;
}

function patched(held: unknown, id: string, changes: object): unknown {
  if (Array.isArray(held)) {
    if (!held.some((row: Row | undefined) => row?.id === id)) return held;
    return held.map((row: Row) => (row.id === id ? { ...row, ...changes } : row));
  }
  const { data, pages } = (held ?? {}) as { data?: unknown; pages?: unknown[] };
  if (Array.isArray(pages))
    return { ...(held as object), pages: pages.map((page) => patched(page, id, changes)) };
  return Array.isArray(data) ? { ...(held as object), data: patched(data, id, changes) } : held;
}

/** Changes a row in every list that was read under a key, until the next read. */
export function patchRow(queryClient: QueryClient, key: QueryKey, id: string, changes: object): void {
  queryClient.setQueriesData({ queryKey: key }, (held: unknown) => patched(held, id, changes));
}
