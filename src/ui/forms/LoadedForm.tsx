import { useQuery } from '@tanstack/react-query';
import { Fragment, type ReactNode, useEffect, useState } from 'react';
import { useHydrated, useQueryParams } from '#core/queryParams.ts';
import { sessionScope } from '#core/tokens.ts';
import { Breadcrumb } from '#ui/Breadcrumb.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { forgetKeptEntries, hasKeptEntries, keepEntries, keptEntries } from '#ui/forms/useKeptEntries.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

interface Opened<Row> {
  id: string;
  keptAs: string;
  record: Row;
}

/** The device keeps one such record. */
const OPENED = 'opened-record';

interface LoadedFormProps<Row> {
  /** The key of the record's list; the id follows it. */
  queryKey: readonly unknown[];
  load: (id: string) => Promise<Row>;
  /** Says that there is no such record. */
  notFound: string;
  /** As in the form's own page: the way back stands there from the start, and when there is no form. */
  title: string;
  parentLabel: string;
  parentHref: string;
  /** Where a part of the form saves at once: what it began with before a phone dropped the page, with that part as it is now. */
  whenBack?: (before: Row, now: Row) => Row;
  /** Gets the name for `usePageEntries` too. */
  children: (record: Row, keptAs: string) => ReactNode;
}

/**
 * Shows a form for the record that `?id=` names, once it was read anew: saving a form that began
 * with an old copy would write that copy back.
 */
export function LoadedForm<Row>({
  queryKey,
  load,
  notFound,
  title,
  parentLabel,
  parentHref,
  whenBack = (before) => before,
  children,
}: LoadedFormProps<Row>) {
  const id = useQueryParams().get('id') ?? '';
  const hydrated = useHydrated();
  const failureText = useFailureText();
  const query = useQuery({
    queryKey: [...queryKey, id],
    queryFn: () => load(id),
    enabled: id !== '',
    staleTime: 0,
    refetchOnMount: 'always',
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
    networkMode: 'always',
  });

  // What the form began with stays, whatever later reads of the record bring: a save sends what differs from
  // it. So does what was typed before a phone dropped the page. Stock, for one, is the outlet's.
  const keptAs = [...queryKey, id, sessionScope()?.outletId].join();
  const [opened, setOpened] = useState<Opened<Row>>();
  const fresh = query.isSuccess && query.isFetchedAfterMount && query.data;
  if (fresh && opened?.id !== id) {
    const before = keptEntries<Opened<Row>>(OPENED);
    const isBack = before?.keptAs === keptAs && hasKeptEntries(keptAs);
    setOpened({ id, keptAs, record: isBack ? whenBack(before.record, fresh) : fresh });
  }
  useEffect(() => {
    if (!opened) return;
    // Of a form that never came back nothing stays.
    const before = keptEntries<Opened<Row>>(OPENED);
    if (before && before.keptAs !== opened.keptAs) forgetKeptEntries(before.keptAs);
    keepEntries(OPENED, opened);
    return () => {
      for (const name of [opened.keptAs, OPENED]) forgetKeptEntries(name);
    };
  }, [opened]);

  if (opened?.id === id) return <Fragment key={id}>{children(opened.record, opened.keptAs)}</Fragment>;
  const isLoading = !hydrated || (id !== '' && query.isFetching);
  return (
    <div className="flex flex-col gap-4">
      <Breadcrumb parentLabel={parentLabel} parentHref={parentHref} currentLabel={title} />
      {isLoading ? (
        <LoadingState rows={4} />
      ) : (
        <ErrorState
          message={failureText(query.error, notFound)}
          onRetry={id ? () => void query.refetch() : undefined}
        />
      )}
    </div>
  );
}
