import { useIsFetching } from '@tanstack/react-query';
import type { PagedListState } from '#ui/lists/usePagedList.ts';

/** Whether more rows of a growing list are on their way. */
export function useIsGrowing({ growingKey }: Pick<PagedListState<unknown>, 'growingKey'>): boolean {
  return (
    useIsFetching({
      queryKey: growingKey,
      predicate: ({ state }) => state.fetchMeta?.fetchMore?.direction === 'forward',
    }) > 0
  );
}
