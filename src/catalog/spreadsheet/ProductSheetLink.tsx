/*
 * Lets the user link the product list to a Google spreadsheet and move data either way.
 * SheetLinkDialog drives the exchange: it gets push and pull as callbacks and the wording around
 * them, while the requests themselves go through productRowsApi. Both callbacks hand back what the
 * dialog needs to show, and pull also marks the cached products and categories as stale.
 */
import { useQueryClient } from '@tanstack/react-query';
import { CATEGORIES_KEY } from '#catalog/categories.ts';
import { PRODUCTS_KEY } from '#catalog/products.ts';
import { productRowsApi } from '#catalog/spreadsheet/importRows.ts';
import { useImportTexts } from '#catalog/spreadsheet/useImportTexts.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { SheetLinkDialog } from '#ui/overlays/SheetLinkDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Sambungkan ke Google Sheets (Produk)',
    langkah1: '1. Buat satu Google Sheet kosong di akun Anda.',
    terkirim: '{n} produk dikirim ke Sheet',
    tanyaTarik:
      'Isi Sheet menggantikan data produk, juga stoknya. Barang yang terjual sejak terakhir dikirim ke Sheet kembali ke angka lama, kecuali kolom stoknya dikosongkan.',
    catatan:
      'Data tersinkron dua arah dengan spreadsheet Google. Sinkron sama seperti Unduh/Impor berkas Excel: semua kolom (kategori, stok, harga, gambar, video, dll.). Baris ber-ID diperbarui (boleh ganti nama); tanpa ID dibuat baru. Stok mengikuti kolom tipe_stok.',
  },
  en: {
    judul: 'Connect to Google Sheets (Products)',
    langkah1: '1. Create an empty Google Sheet in your account.',
    terkirim: '{n} products sent to Sheet',
    tanyaTarik:
      'What the sheet says replaces the products, with their stock. Goods sold since they were last sent to the sheet go back to the old figure, unless the stock column is empty.',
    catatan:
      'Data stays in sync with a Google spreadsheet, as with the Excel download and import: all columns (category, stock, price, pictures, video and so on). Rows with an ID are updated (the name may change); rows without one are created. Stock follows the column tipe_stok.',
  },
} satisfies TextDictionary;

export function ProductSheetLink({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const { summaryText } = useImportTexts();
  const queryClient = useQueryClient();

  // Resolves to the finished sentence, with the backend's count put in place of {n}. A failed
  // request rejects, so the caller of push has to deal with it.
  async function push() {
    const { pushed } = await productRowsApi.pushSheet();
    return t('terkirim', { n: formatNumber(pushed) });
  }

  // There is no catch: a failure still reaches the caller, after the lists were marked stale.
  async function pull() {
    try {
      const summary = await productRowsApi.pullSheet();
      // The backend may leave out errors, which then counts as 0 refused rows. summaryText doesn't
      // mention refusals, so their number travels separately.
      return { summary: summaryText(summary), failed: summary.errors?.length ?? 0 };
    } finally {
      // Also when no answer came: the list shows how far it got.
      for (const queryKey of [PRODUCTS_KEY, CATEGORIES_KEY]) void queryClient.invalidateQueries({ queryKey });
    }
  }

  return (
    <SheetLinkDialog
      title={t('judul')}
      firstStep={t('langkah1')}
      note={t('catatan')}
      push={push}
      pullQuestion={t('tanyaTarik')}
      pull={pull}
      onClose={onClose}
    />
  );
}
