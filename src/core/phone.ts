/**
 * The services of the phone app's shell as plain functions. The plugins load only inside the
 * phone app; in a browser each function answers that there is none.
 */

interface ShellWindow {
  androidBridge?: unknown;
  webkit?: { messageHandlers?: { bridge?: unknown } };
}

export function isNativeApp(): boolean {
  if (typeof window === 'undefined') return false;
  const shell = window as unknown as ShellWindow;
  return Boolean(shell.androidBridge ?? shell.webkit?.messageHandlers?.bridge);
}

type Unsubscribe = () => void;

/** Adds a plugin listener whose removal works even before the plugin has loaded. */
function listen(add: () => Promise<{ remove: () => Promise<void> }>): Unsubscribe {
  if (!isNativeApp()) return () => {};
  let removed = false;
  const handle = add();
  handle.then((added) => (removed ? added.remove() : undefined)).catch(() => {});
  return () => {
    removed = true;
    handle.then((added) => added.remove()).catch(() => {});
  };
}

// The plugins stay inside an object: they are proxies that answer to any name, `then` included, so
// that awaiting one itself would never end.
const appPlugin = async () => {
  const { App } = await import('@capacitor/app');
  return { App };
};

export function onBackButton(react: (canGoBack: boolean) => void): Unsubscribe {
  return listen(async () =>
    (await appPlugin()).App.addListener('backButton', (event) => react(event.canGoBack)),
  );
}

/** The app goes to the background, or comes back. */
export function onAppActive(react: (active: boolean) => void): Unsubscribe {
  return listen(async () =>
    (await appPlugin()).App.addListener('appStateChange', (state) => react(state.isActive)),
  );
}

export async function exitApp(): Promise<void> {
  if (isNativeApp()) await (await appPlugin()).App.exitApp();
}

const updaterPlugin = async () => {
  const { CapacitorUpdater } = await import('@capgo/capacitor-updater');
  return { CapacitorUpdater };
};

/** The package id of the running phone app. */
export async function appPackageId(): Promise<string | undefined> {
  if (!isNativeApp()) return undefined;
  return (await (await updaterPlugin()).CapacitorUpdater.getAppId()).appId;
}

/** The screens' own files in one version, as the phone app replaces them between two releases. */
export interface Bundle {
  id: string;
  version: string;
}

export interface BundleSource {
  url: string;
  version: string;
  /** The updater refuses a download that doesn't match it. */
  checksum?: string;
}

export async function runningVersion(): Promise<string | null> {
  const { bundle } = await (await updaterPlugin()).CapacitorUpdater.current();
  return bundle.version || null;
}

/** Without this word the updater takes the running bundle for broken and goes back to the last one. */
export async function confirmBundleStarted(): Promise<void> {
  await (await updaterPlugin()).CapacitorUpdater.notifyAppReady();
}

/** Stores a bundle on the phone without running it. */
export async function downloadBundle(
  source: BundleSource,
  onProgress: (percent: number) => void,
): Promise<Bundle> {
  const { CapacitorUpdater } = await updaterPlugin();
  const progress = await CapacitorUpdater.addListener('download', (event) => {
    if (event.bundle.version === source.version) onProgress(event.percent);
  });
  try {
    const { id, version } = await CapacitorUpdater.download(source);
    return { id, version };
  } finally {
    void progress.remove();
  }
}

/** Starts the app anew from a downloaded bundle: whatever the page held is gone. */
export async function runBundle(id: string): Promise<void> {
  await (await updaterPlugin()).CapacitorUpdater.set({ id });
}

const pushPlugin = async () => {
  const { PushNotifications } = await import('@capacitor/push-notifications');
  return { PushNotifications };
};

/** Whether this build of the phone app can receive push messages at all. */
export async function isPushReady(): Promise<boolean> {
  try {
    const { registerPlugin } = await import('@capacitor/core');
    const appEnv = registerPlugin<{ isPushReady: () => Promise<{ ready: boolean }> }>('AppEnv');
    return (await appEnv.isPushReady()).ready === true;
  } catch {
    return false;
  }
}

/** Asks the user only when there is no answer yet. */
export async function isPushAllowed(): Promise<boolean> {
  const { PushNotifications } = await pushPlugin();
  let { receive } = await PushNotifications.checkPermissions();
  if (receive.startsWith('prompt')) ({ receive } = await PushNotifications.requestPermissions());
  return receive === 'granted';
}

interface PushEvents {
  /** The address of this device for the backend. */
  onToken: (token: string, platform: string) => void;
  onFailure: (failure: unknown) => void;
  /** The user pressed a notification; `link` is what it came with. */
  onTap: (link: unknown) => void;
}

let pushListeners: { remove: () => Promise<void> }[] = [];

export async function registerForPush({ onToken, onFailure, onTap }: PushEvents): Promise<void> {
  const { PushNotifications } = await pushPlugin();
  const { Capacitor } = await import('@capacitor/core');
  const earlier = pushListeners;
  pushListeners = [];
  await Promise.all(earlier.map((listener) => listener.remove()));
  pushListeners.push(
    ...(await Promise.all([
      PushNotifications.addListener('registration', ({ value }) => onToken(value, Capacitor.getPlatform())),
      PushNotifications.addListener('registrationError', onFailure),
      PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
        onTap(notification.data?.link),
      ),
    ])),
  );
  await PushNotifications.register();
}

/** The device's address for push messages stops to work. */
export async function unregisterFromPush(): Promise<void> {
  await (await pushPlugin()).PushNotifications.unregister();
}

/** A push message came while the app is in front: the phone itself shows nothing then. */
export function onPushMessage(react: (message: { title?: string; body?: string }) => void): Unsubscribe {
  return listen(async () =>
    (await pushPlugin()).PushNotifications.addListener('pushNotificationReceived', react),
  );
}
