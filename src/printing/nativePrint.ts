import { isNativeApp } from '#core/phone.ts';
import { readStoredJson, removeStored, writeStored } from '#core/storage.ts';
import { loadEscposPlugin, type PrinterTransport } from '#printing/escposPlugin.ts';
import { printFailure } from '#printing/printFailure.ts';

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

/** True inside the phone app, also in shells that say so in their user agent only. */
export function isNativePrint(): boolean {
  return isNativeApp() || (typeof navigator !== 'undefined' && /KalvoroPOSApp/i.test(navigator.userAgent));
}

const CONNECT_FAILED = 'Gagal terhubung ke printer. Pastikan printer menyala dan dekat, lalu coba lagi.';
const WRITE_FAILED = 'Gagal mengirim data ke printer. Periksa printer dan kertasnya, lalu cetak lagi.';

/** Connects the saved printer, unless one is connected already: the job then goes there. */
export async function ensurePrinterConnected(): Promise<void> {
  const { EscposBluetooth } = await loadEscposPlugin();
  if ((await EscposBluetooth.status()).connected) return;

  const printer = getSavedPrinter();
  if (!printer) throw printFailure('Belum ada printer dipilih. Buka menu Printer untuk menghubungkan.');
  const { address, transport = 'classic', port } = printer;
  if (transport !== 'net') {
    const { granted } = await EscposBluetooth.requestPermissions();
    if (!granted)
      throw printFailure('Izin Bluetooth ditolak. Izinkan di pengaturan aplikasi, lalu coba lagi.');
    const { enabled } = await EscposBluetooth.isEnabled();
    if (!enabled) throw printFailure('Bluetooth belum aktif. Nyalakan Bluetooth dulu.');
  }
  const { connected } = await EscposBluetooth.connect({ address, transport, port }).catch((error) => {
    throw printFailure(CONNECT_FAILED, error);
  });
  if (!connected) throw printFailure(CONNECT_FAILED);
}

/** Sends one whole printer job. */
export async function printRawBase64(dataBase64: string): Promise<void> {
  await ensurePrinterConnected();
  const { EscposBluetooth } = await loadEscposPlugin();
  const { ok } = await EscposBluetooth.write({ dataBase64 }).catch((error) => {
    throw printFailure(WRITE_FAILED, error);
  });
  if (!ok) throw printFailure(WRITE_FAILED);
}
