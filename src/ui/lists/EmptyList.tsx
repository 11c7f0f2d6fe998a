import { EmptyState, type EmptyStateAction } from '#ui/EmptyState.tsx';
import { PullToRefresh } from '#ui/lists/PullToRefresh.tsx';

interface EmptyListProps {
  onRefresh: () => unknown;
  title: string;
  description?: string;
  action?: EmptyStateAction;
  /** What is said where a search or a filter has left nothing. */
  filtered: false | { title: string; description: string };
}

/** What a list says that has no rows. What comes in meanwhile can be pulled for. */
export function EmptyList({ onRefresh, title, description, action, filtered }: EmptyListProps) {
  return (
    <PullToRefresh onRefresh={onRefresh}>
      {filtered ? (
        <EmptyState illus="search" {...filtered} action={action} />
      ) : (
        <EmptyState title={title} description={description} action={action} />
      )}
    </PullToRefresh>
  );
}
