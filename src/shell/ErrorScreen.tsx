import { useEffect } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { reportClientError } from '#core/errorReport.ts';
import { Button } from '#ui/Button.tsx';

interface ErrorScreenProps {
  failure: unknown;
  message: string;
  extra?: Record<string, unknown>;
}

/** Takes the place of a page that failed to draw, and reports the failure. */
export function ErrorScreen({ failure, message, extra }: ErrorScreenProps) {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();

  // biome-ignore lint/correctness/useExhaustiveDependencies: one report for each failure
  useEffect(() => {
    void reportClientError('react_error', failure, extra);
  }, [failure]);

  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-3 p-6 text-center">
      <h1 className="text-title">Terjadi kesalahan</h1>
      <p className="max-w-80 text-ink-soft">{message}</p>
      <Button look="primary" className="mt-2" onClick={() => navigate(pathname + search, { replace: true })}>
        Coba lagi
      </Button>
    </main>
  );
}
