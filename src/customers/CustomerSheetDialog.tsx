import { useQueryClient } from '@tanstack/react-query';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CUSTOMERS_KEY, customersApi } from '#customers/customers.ts';
import { SheetLinkDialog } from '#ui/overlays/SheetLinkDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Sambungkan ke Google Sheets (Pelanggan)',
    langkah1: '1. Buat satu Google Sheet kosong di akun Anda (atau pakai yang sudah dipakai untuk Produk).',
    terkirim: '{n} pelanggan dikirim ke Sheet',
    dibuat: '{n} dibuat',
    diperbarui: '{n} diperbarui',
    tidakAdaPerubahan: 'Tidak ada perubahan',
    catatan:
      'Data tersinkron dua arah dengan spreadsheet Google. Data ditulis ke tab "Pelanggan" (terpisah dari tab Produk. Aman dipakai bersamaan). Baris ber-ID diperbarui; tanpa ID dibuat pelanggan baru. Level dicocokkan dari nama (kosong = level yang ada tak diubah).',
  },
  en: {
    judul: 'Connect to Google Sheets (Customers)',
    langkah1: '1. Create an empty Google Sheet in your account (or reuse the one already used for Products).',
    terkirim: '{n} customers sent to Sheet',
    dibuat: '{n} created',
    diperbarui: '{n} updated',
    tidakAdaPerubahan: 'No changes',
    catatan:
      'Data stays in sync with a Google spreadsheet. Data is written to a "Pelanggan" tab (separate from the Products tab. Safe to use together). Rows with an ID are updated; rows without ID create a new customer. Level is matched by name (blank = existing level unchanged).',
  },
} satisfies TextDictionary;

export function CustomerSheetDialog({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();

  async function push() {
    const { pushed } = await customersApi.pushSheet();
    return t('terkirim', { n: formatNumber(pushed) });
  }

  async function pull() {
    const { created, updated, errors } = await customersApi.pullSheet();
    void queryClient.invalidateQueries({ queryKey: CUSTOMERS_KEY });
    const changes = [
      created > 0 && t('dibuat', { n: formatNumber(created) }),
      updated > 0 && t('diperbarui', { n: formatNumber(updated) }),
    ].filter(Boolean);
    return { summary: changes.join(' · ') || t('tidakAdaPerubahan'), failed: errors.length };
  }

  return (
    <SheetLinkDialog
      title={t('judul')}
      firstStep={t('langkah1')}
      note={t('catatan')}
      push={push}
      pull={pull}
      onClose={onClose}
    />
  );
}
