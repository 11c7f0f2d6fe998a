import { readStoredJson, writeStored } from '#core/storage.ts';
import { toast } from '#ui/overlays/toast.ts';

const STORAGE_KEY = 'offline-stock-touched';

interface TouchedProduct {
  id: string;
  name: string;
}

function readTouched(): TouchedProduct[] {
  const touched = readStoredJson<TouchedProduct[]>(STORAGE_KEY);
  return Array.isArray(touched) ? touched : [];
}

/** Remembers a product whose stock on this phone an offline sale lowered. */
export function noteLocalStockTouch(id: string, name: string): void {
  const touched = readTouched();
  const known = touched.find((product) => product.id === id);
  if (known) known.name = name;
  else touched.push({ id, name });
  writeStored(STORAGE_KEY, JSON.stringify(touched));
}

/** Hands the remembered products over, once. */
export function takeTouchedProducts(): TouchedProduct[] {
  const touched = readTouched();
  writeStored(STORAGE_KEY, '[]');
  return touched;
}

export interface StockDrift {
  name: string;
  before: number;
  after: number;
}

/** Tells the user that others changed the stock while this phone was offline. */
export function reportStockDrift(drifts: StockDrift[]): void {
  const [first] = drifts;
  if (!first) return;
  toast.info(
    drifts.length === 1
      ? `Stok "${first.name}" disesuaikan server: ${first.before} → ${first.after}`
      : `Stok ${drifts.length} produk disesuaikan otomatis setelah sinkron (ada transaksi dari sumber lain saat Anda offline)`,
  );
}
