import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import type { PagedList } from '#core/api.ts';
import { type Arrangement, arrangeRows } from '#ui/arrangeRows.ts';
import { PER_PAGE_OPTIONS } from '#ui/Pagination.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

/** What the user asked to see. */
export interface ListView<Filter extends string = string> {
  search: string;
  sort: string;
  filters: Record<Filter, string>;
  /** Of the table; the phone list always begins at page 1. */
  page: number;
  /** The table's page size, or the rows that the phone list has grown to. */
  limit: number;
}

interface CommonOptions<Params, Filter extends string> {
  /** The query key; the request's parameters follow it. */
  key: readonly unknown[];
  /** The request's parameters. Only a change of them sends a new request. */
  params?: (view: ListView<Filter>) => Params;
  /** The first sort key. */
  sort?: string;
  /** The filters with the values they start with. */
  filters?: Record<Filter, string>;
  /** The rows that a phone shows first, and each time it grows. */
  step?: number;
  /** The width from which the list is a table with pages; a picker's list only grows. */
  tableFrom?: 'md' | 'xl' | 'never';
}

/** The backend searches, filters, sorts and pages. */
interface PagesSource<Row, Params> {
  pages: (params: Params) => Promise<PagedList<Row>>;
}

/** One answer holds every row; what the backend didn't do already happens here. */
interface AllSource<Row, Params, Filter extends string> extends Arrangement<Row, Record<Filter, string>> {
  all: (params: Params) => Promise<Row[] | { data: Row[] }>;
}

export type PagedListOptions<Row, Params, Filter extends string> = CommonOptions<Params, Filter> &
  (PagesSource<Row, Params> | AllSource<Row, Params, Filter>);

export interface PagedListState<Row, Filter extends string = string> {
  /** The rows on screen: a page of the table, or what the phone list has grown to. */
  rows: Row[];
  total: number;
  /** Whether the table is shown; undefined in a prerendered page. */
  wide: boolean | undefined;
  status: 'loading' | 'failed' | 'ready';
  /** The last failure. With rows still on screen the status stays "ready". */
  error: Error | null;
  /** The rows are still those of the view before. */
  isChanging: boolean;
  /** The phone list is being made longer. */
  isGrowing: boolean;
  refetch: () => Promise<unknown>;
  search: string;
  setSearch: (text: string) => void;
  sort: string;
  setSort: (key: string) => void;
  filters: Record<Filter, string>;
  setFilters: (changed: Partial<Record<Filter, string>>) => void;
  page: number;
  setPage: (page: number) => void;
  perPage: number;
  setPerPage: (size: number) => void;
  hasMore: boolean;
  showMore: () => void;
}

/** A pause in typing this long sends the search. */
const TYPING_PAUSE = 350;

function rowsOf<Row>(answer: Row[] | { data: Row[] } | undefined): Row[] {
  return (Array.isArray(answer) ? answer : answer?.data) ?? [];
}

/** The state and the rows of one list screen; only the layout on screen asks for rows. */
export function usePagedList<Row, Params = undefined, Filter extends string = never>(
  options: PagedListOptions<Row, Params, Filter>,
): PagedListState<Row, Filter> {
  const { key, step = 12, tableFrom = 'md' } = options;
  const isWide = useMinWidth(tableFrom === 'never' ? 'md' : tableFrom);
  const wide = tableFrom === 'never' ? false : isWide;
  const client = useQueryClient();

  const [typed, setTyped] = useState('');
  const [asked, setAsked] = useState(() => ({
    search: '',
    sort: options.sort ?? 'newest',
    filters: options.filters ?? ({} as Record<Filter, string>),
    page: 1,
    perPage: PER_PAGE_OPTIONS[0]!,
    shown: step,
  }));
  const ask = (changed: Partial<typeof asked>) =>
    setAsked((before) => ({ ...before, page: 1, shown: step, ...changed }));

  useEffect(() => {
    if (typed === asked.search) return;
    const timer = setTimeout(
      () => setAsked((before) => ({ ...before, search: typed, page: 1, shown: step })),
      TYPING_PAUSE,
    );
    return () => clearTimeout(timer);
  }, [typed, asked.search, step]);

  const { search, sort, filters, page, perPage, shown } = asked;
  const view: ListView<Filter> = wide
    ? { search, sort, filters, page, limit: perPage }
    : { search, sort, filters, page: 1, limit: shown };
  const params = options.params?.(view) as Params;
  const keyFor = (of: Params) => (of === undefined ? key : [...key, of]);
  const query = useQuery<PagedList<Row> | Row[] | { data: Row[] }>({
    queryKey: keyFor(params),
    queryFn: () => ('pages' in options ? options.pages(params) : options.all(params)),
    enabled: wide !== undefined,
    placeholderData: keepPreviousData,
    // The request itself finds out whether there is a network, and may have a copy to fall back on.
    networkMode: 'always',
  });

  let answer = query.data;
  if (!answer && query.isError && !wide && shown > step) {
    // Growing failed: what the phone already showed stays.
    answer = client.getQueryData(keyFor(options.params?.({ ...view, limit: shown - step }) as Params));
  }

  const source = 'all' in options ? options : undefined;
  const matching = source ? arrangeRows(rowsOf(answer), source, asked) : rowsOf(answer);

  const start = wide ? (page - 1) * perPage : 0;
  const total = (!source && answer && 'meta' in answer && answer.meta.total) || matching.length;
  const rows = source ? matching.slice(start, start + view.limit) : matching;

  // The last row of the last page was deleted: the page before it is the last one now.
  const lastPage = Math.max(1, Math.ceil(total / perPage));
  if (wide && answer && !query.isPlaceholderData && page > lastPage) setAsked({ ...asked, page: lastPage });

  return {
    rows,
    total,
    wide,
    status: answer ? 'ready' : query.isError ? 'failed' : 'loading',
    error: query.error,
    isChanging: query.isPlaceholderData && (wide || shown === step),
    isGrowing: query.isPlaceholderData && !wide && shown > step,
    refetch: query.refetch,
    search: typed,
    setSearch(text) {
      setTyped(text);
      // Nothing to wait for when the rows are here, or when the field was emptied.
      if (source?.searchIn || text === '') ask({ search: text });
    },
    sort,
    setSort: (chosen) => ask({ sort: chosen, search: typed }),
    filters,
    setFilters: (changed) => ask({ filters: { ...filters, ...changed }, search: typed }),
    page,
    setPage: (chosen) => setAsked({ ...asked, page: chosen }),
    perPage,
    setPerPage: (size) => setAsked({ ...asked, perPage: size, page: 1 }),
    hasMore: !wide && rows.length < total,
    showMore: () => setAsked({ ...asked, shown: shown + step }),
  };
}
