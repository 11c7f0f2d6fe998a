import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import type { PagedList } from '#core/api.ts';
import { type Arrangement, arrangeRows } from '#ui/lists/arrangeRows.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

/** So many rows are looked through. */
const SEARCHED = 500;

interface SearchedPages<Row, Filter extends string> extends Arrangement<Row, undefined> {
  key: readonly string[];
  /** A page of the backend, which filters but neither searches nor sorts. */
  read: (params: Record<Filter, string> & { page: number; limit: number }) => Promise<PagedList<Row>>;
  filters: Record<Filter, string>;
  /** As in `usePagedList`. */
  readEvery?: number;
}

/** The state of a list whose pages come from the backend, while a search and a sort take what is loaded. */
export function useSearchedPages<Row, Filter extends string>({
  key,
  read,
  filters,
  readEvery,
  ...arrangement
}: SearchedPages<Row, Filter>) {
  const queryClient = useQueryClient();
  const searched = (chosen: Record<Filter, string>) =>
    queryOptions({
      queryKey: [...key, 'searched', chosen],
      queryFn: () => read({ ...chosen, page: 1, limit: SEARCHED }),
      staleTime: 30_000,
    });

  const list = usePagedList({
    key,
    params: ({ search, sort, filters: chosen, page, limit }) => ({
      chosen,
      page,
      limit,
      ...(search.trim() ? { search, sort } : {}),
    }),
    async pages({ search, sort, chosen, page, limit }): Promise<PagedList<Row>> {
      if (!search) return read({ ...chosen, page, limit });
      const { data } = await queryClient.fetchQuery(searched(chosen));
      const found = arrangeRows(data, arrangement, { search, sort, filters: undefined });
      return {
        data: found.slice((page - 1) * limit, page * limit),
        meta: { total: found.length, page, limit, totalPages: Math.ceil(found.length / limit) },
      };
    },
    filters,
    readEvery,
  });

  const isSearching = list.askedSearch.trim() !== '';
  const { data: all } = useQuery({ ...searched(list.filters), enabled: isSearching });
  const isRead = list.status === 'ready' && (!isSearching || all !== undefined);
  return {
    list: { ...list, rows: arrangeRows(list.rows, arrangement, { sort: list.sort, filters: undefined }) },
    /** What is loaded, before the search. */
    loaded: isRead ? (isSearching ? all!.data : list.rows) : undefined,
    /** Everything that the filters leave, also while a search shows less. */
    total: isSearching ? (all?.meta.total ?? 0) : list.total,
  };
}
