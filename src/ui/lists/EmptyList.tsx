import { EmptyState, type EmptyStateAction } from '#ui/EmptyState.tsx';
import { PullToRefresh } from '#ui/lists/PullToRefresh.tsx';

interface EmptyListProps {
  onRefresh: () => unknown;
  title: string;
  description?: string;
  add?: EmptyStateAction;
  /** What is said where a search or a filter has left nothing. */
  filtered: false | { title: string; description: string };
  /** Of a list that shows some days: what is looked for may be older. */
  widen?: EmptyStateAction;
}

/** What a list says that has no rows. What comes in meanwhile can be pulled for. */
export function EmptyList({ onRefresh, title, description, add, filtered, widen }: EmptyListProps) {
  return (
    <PullToRefresh onRefresh={onRefresh}>
      {filtered ? (
        <EmptyState illus="search" {...filtered} action={widen} />
      ) : (
        <EmptyState title={title} description={description} action={widen ?? add} />
      )}
    </PullToRefresh>
  );
}
