import { type AddressInfo, connect, createServer, type Socket } from 'node:net';
import type { EscposBluetoothPlugin, PrinterConnection } from '#printing/escposPlugin.ts';

/** A receipt printer on a local port: it keeps the bytes it is sent. */
export async function startNetworkPrinter() {
  const received: Buffer[] = [];
  let onFirstByte: (() => void) | undefined;
  const server = createServer((socket) => {
    socket.on('data', (chunk) => {
      onFirstByte?.();
      received.push(chunk);
    });
    socket.on('error', () => {});
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    port: (server.address() as AddressInfo).port,
    /** Everything printed so far, as the job's base64. */
    printed: () => Buffer.concat(received).toString('base64'),
    firstByte: () =>
      new Promise<void>((resolve) => {
        onFirstByte = resolve;
      }),
    close: () => new Promise((resolve) => server.close(resolve)),
  };
}

/** The phone's printer plugin over real sockets, with switches for what can go wrong. */
export class PhonePrinterPlugin implements Omit<EscposBluetoothPlugin, 'addListener'> {
  granted = true;
  enabled = true;
  accepts = true;
  readonly calls: string[] = [];
  #socket: Socket | undefined;
  #address = '';

  async status(): Promise<PrinterConnection> {
    return { connected: Boolean(this.#socket), address: this.#address };
  }

  async requestPermissions() {
    this.calls.push('requestPermissions');
    return { granted: this.granted };
  }

  async isEnabled() {
    this.calls.push('isEnabled');
    return { enabled: this.enabled };
  }

  async listPaired() {
    return { devices: [] };
  }

  async scanBle() {
    return { devices: [] };
  }

  async connect(options: { address: string; transport?: string; port?: number }) {
    this.calls.push(`connect ${JSON.stringify(options)}`);
    if (options.transport !== 'net') return { connected: false };
    const socket = connect(options.port ?? 9100, options.address);
    await new Promise<void>((resolve, reject) => socket.once('connect', resolve).once('error', reject));
    this.#socket = socket;
    this.#address = options.address;
    return { connected: true };
  }

  async disconnect() {
    this.#socket?.destroy();
    this.#socket = undefined;
  }

  async write({ dataBase64 }: { dataBase64: string }) {
    if (!this.accepts) return { ok: false };
    await new Promise((resolve) => this.#socket?.write(Buffer.from(dataBase64, 'base64'), resolve));
    return { ok: true };
  }
}

/** What the phone app's web view offers to the page, with this plugin behind it. */
export function phoneGlobals(plugin: PhonePrinterPlugin): Record<string, unknown> {
  const names = ['status', 'requestPermissions', 'isEnabled', 'connect', 'disconnect', 'write'] as const;
  return {
    window: globalThis,
    androidBridge: {},
    Capacitor: {
      PluginHeaders: [
        { name: 'EscposBluetooth', methods: names.map((name) => ({ name, rtype: 'promise' })) },
      ],
      nativePromise: (_: string, method: (typeof names)[number], options: never) => plugin[method](options),
      nativeCallback: () => '',
    },
  };
}
