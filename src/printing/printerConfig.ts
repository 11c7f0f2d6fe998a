import { apiFetch } from '#core/api.ts';
import { readStoredJson, removeStored, writeStored } from '#core/storage.ts';
import type { PrinterTransport } from '#printing/escposPlugin.ts';

/** The printer saved on this device. */
export interface PrinterConfig {
  name: string;
  /** Bluetooth address, or the IP address of a network printer. */
  address: string;
  transport?: PrinterTransport;
  port?: number;
}

const STORAGE_KEY = 'escpos_printer';

export function getSavedPrinter(): PrinterConfig | null {
  return readStoredJson<PrinterConfig | null>(STORAGE_KEY) ?? null;
}

export function setSavedPrinter(config?: PrinterConfig | null): void {
  if (config) writeStored(STORAGE_KEY, JSON.stringify(config));
  else removeStored(STORAGE_KEY);
}

interface PrinterConfigBody {
  name: string;
  address: string;
  transport: PrinterTransport;
  port?: number;
}

export function printerConfigBody(printer: PrinterConfig): PrinterConfigBody {
  const { name, address, transport = 'classic', port } = printer;
  return { name, address, transport, ...(transport === 'net' && port ? { port } : {}) };
}

/** Keeps a copy of this user's printer, for the next new phone. */
export function putPrinterConfig(body: PrinterConfigBody): Promise<unknown> {
  return apiFetch('/printer-config', { method: 'PUT', body: JSON.stringify(body) });
}

/** The copy, for a phone that knows no printer yet; nothing when there is none or no answer. */
export async function fetchPrinterConfig(): Promise<PrinterConfig | undefined> {
  const copy = await apiFetch<PrinterConfig | null>('/printer-config').catch(() => null);
  return copy?.address ? copy : undefined;
}
