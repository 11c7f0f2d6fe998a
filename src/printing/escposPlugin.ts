import type { PluginListenerHandle } from '@capacitor/core';

export type PrinterTransport = 'classic' | 'ble' | 'net';

export interface PrinterDevice {
  name: string;
  address: string;
  transport?: PrinterTransport;
  rssi?: number;
}

export interface PrinterConnection {
  connected: boolean;
  address?: string;
}

/** The phone shell's plugin for Bluetooth and network printers. One printer is connected at a time. */
export interface EscposBluetoothPlugin {
  status(): Promise<PrinterConnection>;
  requestPermissions(): Promise<{ granted: boolean }>;
  isEnabled(): Promise<{ enabled: boolean }>;
  listPaired(): Promise<{ devices: PrinterDevice[] }>;
  scanBle(options: { durationMs: number }): Promise<{ devices: PrinterDevice[] }>;
  connect(options: {
    address: string;
    transport?: PrinterTransport;
    port?: number;
  }): Promise<PrinterConnection>;
  disconnect(): Promise<void>;
  write(options: { dataBase64: string }): Promise<{ ok: boolean }>;
  addListener(
    event: 'connectionChange',
    handler: (connection: PrinterConnection) => void,
  ): Promise<PluginListenerHandle>;
}

let plugin: EscposBluetoothPlugin | undefined;

/**
 * Loads the plugin, inside the phone app only. It comes in a record because a plugin takes every name
 * for a native method, "then" too: a promise that gives the plugin itself would never settle.
 */
export async function loadEscposPlugin(): Promise<{ EscposBluetooth: EscposBluetoothPlugin }> {
  if (!plugin) {
    const { registerPlugin } = await import('@capacitor/core');
    plugin ??= registerPlugin<EscposBluetoothPlugin>('EscposBluetooth');
  }
  return { EscposBluetooth: plugin };
}
