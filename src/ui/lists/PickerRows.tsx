import type { ReactNode } from 'react';
import { Button } from '#ui/Button.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { useGrowAtEnd } from '#ui/lists/useGrowAtEnd.ts';
import type { PagedListState } from '#ui/lists/usePagedList.ts';
import { useFailureText } from '#ui/useFailureText.ts';

interface PickerRowsProps<Row> {
  /** Made with `isPicker`. */
  list: PagedListState<Row, never>;
  /** For a failure that has no words of its own. */
  failed: string;
  /** What is said when there are none. */
  none?: ReactNode;
  /** Each an `<li>`. */
  children: (row: Row) => ReactNode;
  className?: string;
}

/** What a picker offers. More comes as the end nears; a part that could not be read is asked for again there. */
export function PickerRows<Row>({ list, failed, none, children, className }: PickerRowsProps<Row>) {
  const failureText = useFailureText();
  const end = useGrowAtEnd(list);
  const retry = () => void list.refetch();

  if (list.status === 'loading')
    return (
      <div className="p-3">
        <LoadingState rows={6} />
      </div>
    );
  if (list.status === 'failed')
    return <ErrorState message={failureText(list.error, failed)} onRetry={retry} />;
  return (
    <>
      {list.total === 0 && none && <p className="px-4 py-12 text-center text-body text-ink-soft">{none}</p>}
      <ul className={className}>{list.rows.map(children)}</ul>
      <div ref={end} className="flex min-h-px justify-center">
        {list.error && (
          <Button icon="solar:refresh-linear" className="m-2" onClick={retry}>
            {failed}
          </Button>
        )}
      </div>
    </>
  );
}
