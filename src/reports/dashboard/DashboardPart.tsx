import type { ReactNode } from 'react';
import type { DashboardFigures } from '#reports/dashboard/useDashboard.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

interface DashboardPartProps<T> {
  figures: DashboardFigures<T>;
  failed: string;
  /** How many rows it will mostly have. */
  rows: number;
  children: (value: T) => ReactNode;
}

/** What one read brought. A failure is never shown as "nothing there". */
export function DashboardPart<T>({ figures, failed, rows, children }: DashboardPartProps<T>) {
  const failureText = useFailureText();
  const { value, error, refetch } = figures;
  if (value !== undefined) return children(value);
  if (error) return <ErrorState message={failureText(error, failed)} onRetry={refetch} />;
  return <LoadingState rows={rows} />;
}
