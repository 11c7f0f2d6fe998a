import { BASE_URL } from '#core/api.ts';

type Source = 'js_error' | 'unhandled_rejection' | 'react_error';

/** A fault that an app has met, in whichever store. */
export interface ClientErrorReport {
  id: string;
  createdAt: string;
  source: Source | 'native_crash';
  platform: string;
  storeSlug?: string | null;
  /** Who was signed in. */
  customerId?: string | null;
  screen?: string | null;
  message: string;
  stackTrace?: string | null;
  extra?: Record<string, unknown> | null;
  appVersion?: string | null;
  osVersion?: string | null;
  deviceModel?: string | null;
}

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
    const report: Omit<ClientErrorReport, 'id' | 'createdAt'> = {
      storeSlug,
      customerId,
      platform: 'web',
      source,
      screen: String(extra?.screen ?? location.pathname),
      message: messageOf(failure).slice(0, 2000),
      stackTrace: failure instanceof Error ? failure.stack?.slice(0, 20_000) : undefined,
      extra,
    };
    const body = JSON.stringify(report);
    const address = `${BASE_URL}/client-errors`;
    if (navigator.sendBeacon?.(address, new Blob([body], { type: 'application/json' }))) return;
    await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body,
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
