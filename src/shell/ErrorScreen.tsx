import { QueryClientContext } from '@tanstack/react-query';
import { useContext, useEffect } from 'react';
import { isRouteErrorResponse, useLocation, useNavigate } from 'react-router';
import { reportClientError } from '#core/errorReport.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';

interface ErrorScreenProps {
  failure: unknown;
  message: string;
  extra?: Record<string, unknown>;
}

/** Takes the place of a page that failed to draw, and reports the failure; or of one that doesn't exist. */
export function ErrorScreen({ failure, message, extra }: ErrorScreenProps) {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();
  // None where the providers themselves failed.
  const queryClient = useContext(QueryClientContext);
  const isUnknownAddress = isRouteErrorResponse(failure) && failure.status === 404;

  // biome-ignore lint/correctness/useExhaustiveDependencies: one report for each failure
  useEffect(() => {
    if (!isUnknownAddress) void reportClientError('react_error', failure, extra);
  }, [failure]);

  function retry() {
    // The same answer would fail again.
    queryClient?.removeQueries({ type: 'inactive' });
    navigate(pathname + search, { replace: true });
  }

  return (
    <main className="flex min-h-dvh flex-col items-center justify-center gap-3 p-6 text-center">
      {isUnknownAddress ? (
        <>
          <h1 className="text-title">404. Halaman tidak ditemukan</h1>
          {/* A new page: without the providers nobody would tell of a screen that can't be fetched, or ask again. */}
          <a href="/dashboard" className={buttonClass('primary', 'mt-2')}>
            Kembali ke Dashboard
          </a>
        </>
      ) : (
        <>
          <h1 className="text-title">Terjadi kesalahan</h1>
          <p className="max-w-80 text-ink-soft">{message}</p>
          <Button look="primary" className="mt-2" onClick={retry}>
            Coba lagi
          </Button>
        </>
      )}
    </main>
  );
}
