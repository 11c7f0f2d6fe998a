import type { ClientErrorReport } from '#core/errorReport.ts';

/** What helps to find a fault, as far as it was reported. */
export function ClientErrorDetails({ report }: { report: ClientErrorReport }) {
  const { screen, customerId, stackTrace, extra } = report;
  return (
    <div className="flex flex-col gap-2 bg-surface-muted px-4 py-3 text-small md:px-5">
      {screen && (
        <p className="wrap-anywhere">
          <span className="text-ink-soft">Halaman:</span> {screen}
        </p>
      )}
      {customerId && (
        <p className="wrap-anywhere">
          <span className="text-ink-soft">Customer ID:</span> {customerId}
        </p>
      )}
      {stackTrace && <Output>{stackTrace}</Output>}
      {extra && Object.keys(extra).length > 0 && <Output>{JSON.stringify(extra, null, 2)}</Output>}
    </div>
  );
}

function Output({ children }: { children: string }) {
  return (
    <pre className="max-h-96 overflow-y-auto rounded-control border border-line bg-surface p-3 font-mono text-caption wrap-anywhere whitespace-pre-wrap">
      {children}
    </pre>
  );
}
