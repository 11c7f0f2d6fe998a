/*
 * Gives a product list its spreadsheet tools: an export, an import and a template to fill in. The
 * hook returns menu entries, a progress bar and the hidden input and dialogs; the screen has to
 * render those parts, because the menu entries work only through them. Both downloads share one
 * busy state and one way of reporting failure. An import runs after the confirmation, or again
 * from the result dialog for the rows that were left, and then refreshes the lists of products and
 * categories.
 */
import { useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useRef, useState } from 'react';
import { CATEGORIES_KEY, type Category } from '#catalog/categories.ts';
import { PRODUCTS_KEY } from '#catalog/products.ts';
import { type ImportOutcome, importInParts, type ProductImportRow } from '#catalog/spreadsheet/importRows.ts';
import { useImportTexts } from '#catalog/spreadsheet/useImportTexts.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import type { RowAction } from '#ui/listTypes.ts';
import { ProgressBar } from '#ui/ProgressBar.tsx';
import { toast } from '#ui/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    unduhExcel: 'Unduh berkas Excel',
    mengunduh: 'Mengunduh…',
    impor: 'Impor data',
    mengimpor: 'Mengimpor…',
    template: 'Unduh template',
    terunduh: '{n} baris diunduh',
    gagalUnduh: 'Gagal mengunduh berkas',
    templateTerunduh:
      'Template diunduh. Ada ID → produk diperbarui (boleh ganti nama). Kosongkan ID → produk baru (nama tak boleh sama). Kategori belum ada → dibuat otomatis. gambar_1..gambar_5=URL, 1 link per kolom, maks 5 gambar per produk (link Google Drive otomatis dikonversi).',
    kosong: 'File kosong atau format tidak sesuai',
    tanpaNama: "Kolom 'nama' wajib ada di file (unduh template dulu)",
    tanpaBaris: 'Tidak ada baris dengan nama untuk diimpor',
    gagalBaca: 'Gagal membaca file',
    imporProduk: 'Impor Produk',
    tanya:
      'Impor {n} baris? Baris dengan ID diperbarui (boleh ganti nama); tanpa ID dibuat baru (nama tak boleh sama). Kategori baru dibuat otomatis. Gambar & video (YouTube) ikut diunduh. Video diproses di latar belakang.',
    imporSekarang: 'Impor Sekarang',
    kemajuan: 'Mengimpor produk: {done} dari {total}',
  },
  en: {
    unduhExcel: 'Download Excel file',
    mengunduh: 'Downloading…',
    impor: 'Import data',
    mengimpor: 'Importing…',
    template: 'Download template',
    terunduh: '{n} rows downloaded',
    gagalUnduh: 'Download failed',
    templateTerunduh:
      'Template downloaded. With ID → product updated (name may change). No ID → new product (name must be unique). Missing category → created automatically. gambar_1..gambar_5=URL, 1 link per column, up to 5 images per product (Google Drive links auto-converted).',
    kosong: 'Empty file or incorrect format',
    tanpaNama: "Column 'nama' is required in the file (download the template first)",
    tanpaBaris: 'No rows with a name to import',
    gagalBaca: 'Failed to read file',
    imporProduk: 'Import Products',
    tanya:
      'Import {n} rows? Rows with an ID are updated (name may change); rows without ID are created (name must be unique). New categories are created automatically. Images & videos (YouTube) are also downloaded. Videos are processed in the background.',
    imporSekarang: 'Import Now',
    kemajuan: 'Importing products: {done} of {total}',
  },
} satisfies TextDictionary;

/**
 * These dialogs and the writer below are reached through import() inside functions, so loading
 * this module doesn't by itself load theirs.
 */
const ConfirmDialog = lazyPart(async () => (await import('#ui/ConfirmDialog.tsx')).ConfirmDialog);
const ProductExportDialog = lazyPart(
  async () => (await import('#catalog/spreadsheet/ProductExportDialog.tsx')).ProductExportDialog,
);
const ImportResultDialog = lazyPart(
  async () => (await import('#catalog/spreadsheet/ImportResultDialog.tsx')).ImportResultDialog,
);
/**
 * The module system keeps a loaded module, so calling this for each download doesn't load it anew.
 */
const writer = () => import('#catalog/spreadsheet/writeProductSheet.ts');

/**
 * Both endings and media types are listed, as systems differ in which they know. This only filters
 * what the picker offers; the reader decides for itself how to treat the file.
 */
const FILES = '.xlsx,.csv,text/csv,application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
/** Long enough to read what the template's columns do. */
const TEMPLATE_NOTE_MS = 15_000;

/** The spreadsheet way of a product list: what its menu offers, and the parts that the screen has to hold. */
export function useProductSheet(categories: readonly Category[]): {
  tools: RowAction[];
  progress: ReactNode;
  parts: ReactNode;
} {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const { summaryText } = useImportTexts();
  const queryClient = useQueryClient();
  const picker = useRef<HTMLInputElement>(null);
  const [isChoosing, setChoosing] = useState(false);
  // Shared by export and template: either one disables the export entry and changes its label.
  const [isWriting, setWriting] = useState(false);
  const [rows, setRows] = useState<ProductImportRow[]>();
  // Undefined means that no import is running; the import entry and the bar both go by that.
  const [progress, setProgress] = useState<{ done: number; total: number }>();
  // Set only when an import left something to show or to continue; a complete one ends in a toast.
  const [outcome, setOutcome] = useState<ImportOutcome>();

  async function download(work: () => Promise<unknown>) {
    setWriting(true);
    try {
      await work();
    } catch (failure) {
      toast.error(failureText(failure, t('gagalUnduh')));
      // The toast has told the user, but the caller must still learn of the failure: without this,
      // exportThem would resolve as if the file had been written.
      throw failure;
    } finally {
      setWriting(false);
    }
  }
  // An empty list of ids puts no filter into the export request that productRowsApi builds. The
  // promise goes to the export dialog, which can tell success from failure by it.
  const exportThem = (ids: string[]) =>
    download(async () => {
      const count = await (await writer()).exportProducts(ids, categories);
      toast.success(t('terunduh', { n: formatNumber(count) }));
    });
  // Started from a click that nobody waits for. The failure was already shown by download, so it
  // ends here instead of becoming an unhandled rejection.
  const writeTemplate = () =>
    download(async () => {
      await (await writer()).downloadProductTemplate(categories);
      toast.info(t('templateTerunduh'), { duration: TEMPLATE_NOTE_MS });
    }).catch(() => {});

  async function read(file: File) {
    try {
      // Loaded inside the try, so a reader that can't be fetched is reported like a file that
      // can't be read.
      const { readProductFile } = await import('#catalog/spreadsheet/readProductFile.ts');
      const found = await readProductFile(file);
      if (typeof found === 'string') toast.error(t(found));
      else setRows(found);
    } catch (failure) {
      toast.error(failureText(failure, t('gagalBaca')));
    }
  }

  async function importThem(wanted: ProductImportRow[]) {
    const total = wanted.length;
    // A failed request doesn't throw here: importInParts returns it in the outcome, so the lines
    // below run and the bar goes away. Progress is told before each part of 100, so 250 rows show
    // 0, 100 and 200 of 250, and then the bar disappears.
    const result = await importInParts(wanted, (done) => setProgress({ done, total }));
    setProgress(undefined);
    // Done after a failure as well, since earlier parts may already be stored. Nothing waits for
    // the new lists, so the result shows at once.
    for (const queryKey of [PRODUCTS_KEY, CATEGORIES_KEY]) void queryClient.invalidateQueries({ queryKey });
    // Two things call for the dialog: rows left after a failure, and rows that the backend refused
    // although every part went through.
    if (result.left.length > 0 || result.summary.errors.length > 0) setOutcome(result);
    else toast.success(summaryText(result.summary));
  }

  return {
    tools: [
      {
        label: t(isWriting ? 'mengunduh' : 'unduhExcel'),
        icon: 'solar:download-minimalistic-linear',
        disabled: isWriting,
        // Only opens the dialog; the download starts when that calls exportThem.
        onClick: () => setChoosing(true),
      },
      {
        label: t(progress ? 'mengimpor' : 'impor'),
        icon: 'solar:upload-minimalistic-linear',
        disabled: progress !== undefined,
        // The input is hidden, so this click is what opens the system's file picker. It has to be
        // mounted for that, which is why it is among the parts.
        onClick: () => picker.current?.click(),
      },
      { label: t('template'), icon: 'solar:document-add-linear', onClick: () => void writeTemplate() },
    ],
    progress: progress && (
      <div className="mb-3 rounded-card border border-line bg-surface p-3 text-small md:mb-0">
        <p className="numeric mb-2" aria-live="polite">
          {t('kemajuan', { done: formatNumber(progress.done), total: formatNumber(progress.total) })}
        </p>
        <ProgressBar percent={(progress.done / progress.total) * 100} label={t('mengimpor')} />
      </div>
    ),
    parts: (
      <>
        <input
          ref={picker}
          type="file"
          accept={FILES}
          hidden
          onChange={(event) => {
            // Taken before the value is cleared, because clearing it also empties the list of
            // files.
            const file = event.target.files?.[0];
            // The same file can be chosen again once it was put right.
            event.target.value = '';
            if (file) void read(file);
          }}
        />
        {isChoosing && (
          <ProductExportDialog
            categories={categories}
            onExport={exportThem}
            onClose={() => setChoosing(false)}
          />
        )}
        <ConfirmDialog
          wanted={rows !== undefined}
          isOpen={rows !== undefined}
          onClose={() => setRows(undefined)}
          title={t('imporProduk')}
          description={t('tanya', { n: formatNumber(rows?.length ?? 0) })}
          confirmLabel={t('imporSekarang')}
          confirmVariant="primary"
          onConfirm={() => rows && void importThem(rows)}
        />
        {outcome && (
          <ImportResultDialog
            outcome={outcome}
            onContinue={() => {
              // Closes the old result before the rest is sent, so it doesn't stand beside the new
              // progress bar. The outcome of this render still holds its rows after the state is
              // reset. The new run counts from zero: with 150 rows left it starts at 0 of 150, and
              // its summary covers those rows alone.
              setOutcome(undefined);
              void importThem(outcome.left);
            }}
            onClose={() => setOutcome(undefined)}
          />
        )}
      </>
    ),
  };
}
