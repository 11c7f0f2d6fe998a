/** What the script behind the pages uses of its surroundings; the DOM's own types don't cover it. */
export interface InterceptorScope {
  addEventListener(type: 'install' | 'activate', react: (event: LastingEvent) => void): void;
  addEventListener(type: 'message', react: (event: LastingEvent & { data: unknown }) => void): void;
  addEventListener(type: 'fetch', react: (event: RequestEvent) => void): void;
  addEventListener(type: 'push', react: (event: PushEvent) => void): void;
  addEventListener(type: 'notificationclick', react: (event: NotificationTap) => void): void;
  skipWaiting(): Promise<void>;
  readonly location: Location;
  readonly clients: {
    claim(): Promise<void>;
    matchAll(options?: { type: 'window'; includeUncontrolled?: boolean }): Promise<AppWindow[]>;
    openWindow?(url: string): Promise<unknown>;
  };
  readonly registration: { showNotification(title: string, options: object): Promise<void> };
}

interface LastingEvent {
  /** Keeps the script alive until the work is done. */
  waitUntil(work: Promise<unknown>): void;
}

interface RequestEvent extends LastingEvent {
  readonly request: Request;
  respondWith(answer: Promise<Response>): void;
}

interface PushEvent extends LastingEvent {
  readonly data: { json(): unknown; text(): string } | null;
}

interface NotificationTap extends LastingEvent {
  readonly notification: { close(): void; readonly data?: { link?: string } };
}

interface AppWindow {
  postMessage(message: unknown): void;
  focus?(): Promise<unknown>;
  navigate?(url: string): Promise<unknown>;
}
