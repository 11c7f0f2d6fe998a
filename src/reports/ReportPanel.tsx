import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { useT } from '#core/lang.tsx';
import type { ReportName } from '#reports/reports.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

interface ReportPanelProps<Answer> {
  name: ReportName | 'summary';
  report: UseQueryResult<Answer>;
  children: (answer: Answer) => ReactNode;
}

/** What a report answered, or that it is still to come, has failed or is empty. */
export function ReportPanel<Answer>({ name, report, children }: ReportPanelProps<Answer>) {
  const t = useT(REPORT_TEXTS);
  const failureText = useFailureText();
  const { data, error, refetch } = report;
  if (data === undefined)
    return error ? (
      <ErrorState message={failureText(error, t(`gagal_${name}`))} onRetry={() => void refetch()} />
    ) : (
      <LoadingState />
    );
  if (Array.isArray(data) && data.length === 0)
    return (
      <p className="rounded-card border border-line bg-surface px-4 py-12 text-center text-ink-soft">
        {t(`kosong_${name}`)}
      </p>
    );
  return children(data);
}
