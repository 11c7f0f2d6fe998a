import type { BrowserContext } from 'playwright-core';
import { PhoneSqlite } from './phoneSqlite.ts';

/** A native plugin: its methods by name. To play another one, add it to `plugins` below. */
// biome-ignore lint/suspicious/noExplicitAny: each method knows its own options
export type Plugin<Options = any> = Record<string, (options: Options) => unknown>;

interface Bundle {
  id: string;
  version: string;
}

/** The phone around the app's web view, with what a test wants to set or to look at. */
export class Phone {
  readonly #context: BrowserContext;
  /** The app starting anew with other screens. */
  #restart = Promise.resolve();
  readonly sqlite = new PhoneSqlite();

  hasExited = false;
  pushAllowed = true;
  bundle: Bundle = { id: 'builtin', version: 'builtin' };
  nextBundle: Bundle | undefined;
  /** What the app has stored on the phone, with where it came from. */
  readonly downloads: (Bundle & { url: string; checksum?: string })[] = [];
  printers = [{ name: 'RPP02N', address: '00:11:22:33:44:55' }];
  connectedPrinter: string | undefined;
  /** Every print job that reached the printer. */
  readonly printed: Buffer[] = [];

  readonly plugins: Record<string, Plugin> = {
    App: {
      exitApp: () => {
        this.hasExited = true;
      },
      minimizeApp: () => {},
      getInfo: () => ({ id: 'test.kalvoro.pos', name: 'Kalvoro', version: '1.0.0', build: '1' }),
      getState: () => ({ isActive: true }),
      getLaunchUrl: () => undefined,
    },
    AppEnv: { isPushReady: () => ({ ready: true }) },
    PushNotifications: {
      checkPermissions: () => ({ receive: this.pushAllowed ? 'granted' : 'prompt' }),
      requestPermissions: () => ({ receive: this.pushAllowed ? 'granted' : 'denied' }),
      register: () => {
        // Arrives later, when the page may be gone.
        void this.emit('PushNotifications', 'registration', { value: 'push-token-1' }).catch(() => {});
      },
      unregister: () => {},
      createChannel: () => {},
    },
    CapacitorUpdater: {
      notifyAppReady: () => ({ bundle: this.bundle }),
      getAppId: () => ({ appId: 'test.kalvoro.pos' }),
      current: () => ({ bundle: this.bundle, native: '1.0.0' }),
      list: () => ({ bundles: [this.bundle] }),
      download: async ({ version, ...source }: { version: string; url: string; checksum?: string }) => {
        const bundle = { id: `bundle-${version}`, version };
        this.downloads.push({ ...bundle, ...source });
        await this.emit('CapacitorUpdater', 'download', { percent: 100, bundle });
        return bundle;
      },
      next: (bundle: Bundle) => {
        this.nextBundle = bundle;
        return bundle;
      },
      set: async ({ id }: { id: string }) => {
        const { version } = this.downloads.find((bundle) => bundle.id === id)!;
        this.bundle = { id, version };
        // The page that asked is gone before it gets an answer.
        this.#restart = this.#context
          .pages()[0]!
          .reload()
          .then(
            () => {},
            () => {},
          );
      },
      delete: () => {},
      reload: () => {},
    },
    CapacitorSQLite: this.sqlite.plugin,
    EscposBluetooth: {
      status: () => ({ connected: Boolean(this.connectedPrinter), address: this.connectedPrinter ?? '' }),
      requestPermissions: () => ({ granted: true }),
      isEnabled: () => ({ enabled: true }),
      listPaired: () => ({ devices: this.printers }),
      scanBle: () => ({
        devices: this.printers
          // A connected printer no longer makes itself known.
          .filter((one) => one.address !== this.connectedPrinter)
          .map((one) => ({ ...one, transport: 'ble', rssi: -50 })),
      }),
      connect: async ({ address }: { address: string }) => {
        if (!this.printers.some((one) => one.address === address)) throw new Error('Printer unreachable');
        this.connectedPrinter = address;
        await this.emit('EscposBluetooth', 'connectionChange', { connected: true, address });
        return { connected: true };
      },
      disconnect: async () => {
        this.connectedPrinter = undefined;
        await this.emit('EscposBluetooth', 'connectionChange', { connected: false, address: '' });
      },
      write: ({ dataBase64 }: { dataBase64: string }) => {
        if (!this.connectedPrinter) throw new Error('No printer connected');
        this.printed.push(Buffer.from(dataBase64, 'base64'));
        return { ok: true };
      },
    },
  };

  constructor(context: BrowserContext) {
    this.#context = context;
  }

  /** Sends a plugin's event to the page, where its listeners run next: one of them may leave the page. */
  async emit(plugin: string, event: string, data: unknown): Promise<void> {
    for (const page of this.#context.pages()) {
      await page.evaluate(
        (parts) => void setTimeout(() => (window as unknown as PhoneWindow).phoneEvent(...parts)),
        [plugin, event, data] as const,
      );
    }
  }

  /** The Back key of the phone. */
  async pressBack(): Promise<void> {
    const page = this.#context.pages()[0]!;
    const canGoBack = await page.evaluate(() => history.length > 1);
    await this.emit('App', 'backButton', { canGoBack });
  }

  /** The user leaves for another app, or comes back. */
  async setActive(isActive: boolean): Promise<void> {
    await this.emit('App', isActive ? 'resume' : 'pause', {});
    // The last: the app may start anew at it.
    await this.emit('App', 'appStateChange', { isActive });
  }

  async close(): Promise<void> {
    await this.#restart;
    for (const database of this.sqlite.databases.values()) database.close();
  }
}

interface PhoneWindow {
  androidBridge: object;
  Capacitor: object;
  phoneCall: (
    plugin: string,
    method: string,
    options: unknown,
  ) => Promise<{ result?: unknown; error?: string }>;
  phoneEvent: (plugin: string, event: string, data: unknown) => void;
}

/** Makes the pages of a browser profile take themselves for the phone app. */
export async function playPhone(context: BrowserContext): Promise<Phone> {
  const phone = new Phone(context);
  await context.exposeFunction('phoneCall', async (plugin: string, method: string, options: unknown) => {
    try {
      return { result: await phone.plugins[plugin]![method]!(options ?? {}) };
    } catch (error) {
      return { error: (error as Error).message };
    }
  });
  const methods = Object.entries(phone.plugins).map(
    ([name, plugin]) => [name, Object.keys(plugin)] as [string, string[]],
  );
  await context.addInitScript((plugins) => {
    const page = window as unknown as PhoneWindow;
    const listeners = new Map<string, { plugin: string; event: string; react: (data: unknown) => void }>();
    let lastListener = 0;
    page.androidBridge = {};
    page.Capacitor = {
      PluginHeaders: plugins.map(([name, names]) => ({
        name,
        methods: [
          { name: 'addListener', rtype: 'callback' },
          ...[...names, 'removeListener', 'removeAllListeners'].map((method) => ({
            name: method,
            rtype: 'promise',
          })),
        ],
      })),
      nativeCallback(
        plugin: string,
        _: string,
        options: { eventName: string },
        react: (data: unknown) => void,
      ) {
        const id = String(++lastListener);
        listeners.set(id, { plugin, event: options.eventName, react });
        return id;
      },
      async nativePromise(plugin: string, method: string, options?: { callbackId?: string }) {
        if (method === 'removeListener') return void listeners.delete(options?.callbackId ?? '');
        if (method === 'removeAllListeners') {
          for (const [id, entry] of listeners) if (entry.plugin === plugin) listeners.delete(id);
          return;
        }
        const { result, error } = await page.phoneCall(plugin, method, options);
        if (error !== undefined) throw new Error(error);
        return result;
      },
    };
    page.phoneEvent = (plugin, event, data) => {
      for (const entry of [...listeners.values()]) {
        if (entry.plugin === plugin && entry.event === event) entry.react(data);
      }
    };
  }, methods);
  return phone;
}
