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

export type Unsubscribe = () => void;

/** Adds a plugin listener whose removal works even before the plugin has loaded. */
export function listen(add: () => Promise<{ remove: () => Promise<void> }>): Unsubscribe {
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

export const updaterPlugin = async () => {
  const { CapacitorUpdater } = await import('@capgo/capacitor-updater');
  return { CapacitorUpdater };
};

/** The package id of the running phone app. */
export async function appPackageId(): Promise<string | undefined> {
  if (!isNativeApp()) return undefined;
  return (await (await updaterPlugin()).CapacitorUpdater.getAppId()).appId;
}
