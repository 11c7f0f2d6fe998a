import { apiFetch, apiSend } from '#core/api.ts';
import { pullSheet } from '#offline/pullSheet.ts';
import { sendAsOwner } from '#offline/sendAsOwner.ts';
import { underKey } from '#offline/underKey.ts';
import { askBeforeUnload } from '#ui/forms/useUnloadQuestion.ts';

/** A product as a row of a spreadsheet. What a row leaves out stays as it is. */
export interface ProductImportRow {
  /** Of a stored product; a row without one makes a new product. */
  id?: string | null;
  nama: string;
  kategori?: string | null;
  kategoriOnline?: string | null;
  subkategoriOnline?: string | null;
  sku?: string | null;
  barcode?: string | null;
  berat?: number | null;
  stok?: number | null;
  stokMin?: number | null;
  /** "opname" (counted), "tambah" (more) or "kurang" (less). */
  tipeStok?: string | null;
  harga?: number | null;
  hargaModal?: number | null;
  poin?: number | null;
  video?: string | null;
  deskripsi?: string | null;
  gambar?: string | null;
  gambar1?: string | null;
  gambar2?: string | null;
  gambar3?: string | null;
  gambar4?: string | null;
  gambar5?: string | null;
}

/** Whether a row sets the stock of a stored product, whatever was sold since the file was written. */
export const replacesStock = ({ id, stok, tipeStok }: ProductImportRow) =>
  Boolean(id) && typeof stok === 'number' && tipeStok !== 'tambah' && tipeStok !== 'kurang';

interface RefusedRow {
  nama: string;
  /** Why, where the backend says so. */
  alasan?: string;
}

export interface ImportSummary {
  created: number;
  updated: number;
  categoriesCreated: number;
  videosQueued: number;
  imagesFailed: number;
  errors?: RefusedRow[];
}

/** Pictures are fetched with their rows. */
const IMPORT_MS = 120_000;

/** Asks for the products without a category, among the ids of categories. */
export const NO_CATEGORY = '__none__';

export const productRowsApi = {
  exportData: (categoryIds: string[] = []) =>
    apiFetch<ProductImportRow[]>(
      `/products/export${categoryIds.length > 0 ? `?categoryIds=${encodeURIComponent(categoryIds.join())}` : ''}`,
    ),
  /** Rows may add to the stock, so they count once; no list tells whether they did. */
  importProducts: (rows: ProductImportRow[]) =>
    underKey({ content: ['import', rows], shownAt: '' }, (clientRef) =>
      sendAsOwner<ImportSummary>('POST', '/products/import', { rows, clientRef }, { within: IMPORT_MS }),
    ),
  /** Writes the products into the linked spreadsheet. */
  pushSheet: () => apiSend<{ pushed: number }>('POST', '/products/google-sheet/push'),
  /** Takes over what was edited there. */
  pullSheet: () => pullSheet<ImportSummary>('/products/google-sheet/pull'),
};

/** So many rows go with one request: enough to be quick, few enough to see how far it is. */
const ROWS_AT_ONCE = 100;

const NOTHING: Required<ImportSummary> = {
  created: 0,
  updated: 0,
  categoriesCreated: 0,
  videosQueued: 0,
  imagesFailed: 0,
  errors: [],
};

/** What came of an import. After a failure `left` holds the rows that were not sent. */
export interface ImportOutcome {
  summary: Required<ImportSummary>;
  left: ProductImportRow[];
  failure?: unknown;
}

export async function importInParts(
  rows: ProductImportRow[],
  onProgress: (done: number) => void = () => {},
): Promise<ImportOutcome> {
  const summary = { ...NOTHING };
  // The rows that are still to go are on this page only, also once another screen is shown.
  const endQuestion = askBeforeUnload(() => true);
  let done = 0;
  try {
    for (; done < rows.length; done += ROWS_AT_ONCE) {
      onProgress(done);
      const part = await productRowsApi.importProducts(rows.slice(done, done + ROWS_AT_ONCE));
      for (const field of Object.keys(NOTHING) as (keyof ImportSummary)[]) {
        if (field === 'errors') summary.errors = [...summary.errors, ...(part.errors ?? [])];
        else summary[field] += part[field] ?? 0;
      }
    }
    return { summary, left: [] };
  } catch (failure) {
    return { summary, left: rows.slice(done), failure };
  } finally {
    endQuestion();
  }
}
