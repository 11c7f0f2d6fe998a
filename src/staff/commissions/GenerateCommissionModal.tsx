import { type TextDictionary, useT } from '#core/lang.tsx';
import { COMMISSION_ENTRIES_KEY, commissionEntriesApi } from '#staff/commissions/commissions.ts';
import { usePeriodEntry } from '#staff/usePeriodEntry.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    judul: 'Hitung Komisi dari Transaksi',
    penjelasan:
      'Menghitung ulang komisi Merek & Produk dari transaksi selesai pada periode ini. Aman dijalankan berkali-kali. Hanya komisi yang belum dibayar/masuk slip yang dihitung ulang.',
    hitung: 'Hitung Sekarang',
    menghitung: 'Menghitung…',
    hasil: 'Komisi dihitung: {n} entri dari {scanned} transaksi',
  },
  en: {
    judul: 'Calculate Commission from Transactions',
    penjelasan:
      'Recalculates Brand & Product commission from completed transactions in this period. Safe to run repeatedly. Only unpaid/not-yet-in-payslip commission gets recalculated.',
    hitung: 'Calculate Now',
    menghitung: 'Calculating…',
    hasil: 'Commission calculated: {n} entries from {scanned} transactions',
  },
} satisfies TextDictionary;

/** Has the commission of a period's sales worked out anew. */
export function GenerateCommissionModal({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const { period, problem, fields } = usePeriodEntry();
  const generate = useWrite(commissionEntriesApi.generate, COMMISSION_ENTRIES_KEY);

  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      saveLabel={t('hitung')}
      savingLabel={t('menghitung')}
      problem={problem}
      onSave={() => generate.mutateAsync(period)}
      onSaved={({ generated, transactionsScanned }) =>
        toast.success(t('hasil', { n: generated, scanned: transactionsScanned }))
      }
      onClose={onClose}
    >
      <p className="text-small text-pretty text-ink-soft">{t('penjelasan')}</p>
      {fields}
    </FormDialog>
  );
}
