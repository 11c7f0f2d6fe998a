import { BASE_URL } from '#core/api.ts';

type Source = 'js_error' | 'unhandled_rejection' | 'react_error';

let customerId: string | undefined;
let storeSlug: string | undefined;

export function setErrorReportCustomerId(id: string | undefined): void {
  customerId = id;
}

export function setErrorReportStoreSlug(slug: string | undefined): void {
  storeSlug = slug;
}

function messageOf(failure: unknown): string {
  if (failure instanceof Error) return failure.message;
  return typeof failure === 'string' ? failure : JSON.stringify(failure);
}

/** Tells the platform's operators about a failure. Never delays or breaks the screen that failed. */
export async function reportClientError(
  source: Source,
  failure: unknown,
  extra?: Record<string, unknown>,
): Promise<void> {
  try {
    const report = JSON.stringify({
      storeSlug,
      customerId,
      platform: 'web',
      source,
      screen: extra?.screen ?? location.pathname,
      message: messageOf(failure).slice(0, 2000),
      stackTrace: failure instanceof Error ? failure.stack?.slice(0, 20_000) : undefined,
      extra,
    });
    const address = `${BASE_URL}/client-errors`;
    if (navigator.sendBeacon?.(address, new Blob([report], { type: 'application/json' }))) return;
    await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: report,
      keepalive: true,
    });
  } catch {
    // A report that can't be built or sent is dropped.
  }
}

let installed = false;

export function installGlobalErrorReporter(): void {
  if (installed) return;
  installed = true;
  addEventListener('error', (event) => void reportClientError('js_error', event.error ?? event.message));
  addEventListener(
    'unhandledrejection',
    (event) => void reportClientError('unhandled_rejection', event.reason),
  );
}
