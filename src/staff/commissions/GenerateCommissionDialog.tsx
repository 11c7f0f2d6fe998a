import { useState } from 'react';
import { todayLocal } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { COMMISSION_ENTRIES_KEY, commissionEntriesApi } from '#staff/commissions/commissions.ts';
import { DateField } from '#ui/DateField.tsx';
import { FormDialog } from '#ui/FormDialog.tsx';
import { FormField } from '#ui/FormField.tsx';
import { toast } from '#ui/toast.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    judul: 'Hitung Komisi dari Transaksi',
    penjelasan:
      'Menghitung ulang komisi Merek & Produk dari transaksi selesai pada periode ini. Aman dijalankan berkali-kali. Hanya komisi yang belum dibayar/masuk slip yang dihitung ulang.',
    dari: 'Dari Tanggal',
    sampai: 'Sampai Tanggal',
    terbalik: 'Tanggal akhir lebih awal dari tanggal mulai.',
    hitung: 'Hitung Sekarang',
    hasil: 'Komisi dihitung: {n} entri dari {scanned} transaksi',
  },
  en: {
    judul: 'Calculate Commission from Transactions',
    penjelasan:
      'Recalculates Brand & Product commission from completed transactions in this period. Safe to run repeatedly. Only unpaid/not-yet-in-payslip commission gets recalculated.',
    dari: 'From Date',
    sampai: 'To Date',
    terbalik: 'The end date is before the start date.',
    hitung: 'Calculate Now',
    hasil: 'Commission calculated: {n} entries from {scanned} transactions',
  },
} satisfies TextDictionary;

/** Has the commission of a period's sales worked out anew. */
export function GenerateCommissionDialog({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const [periodEnd, setEnd] = useState(todayLocal);
  const [periodStart, setStart] = useState(`${periodEnd.slice(0, 8)}01`);
  const generate = useWrite(commissionEntriesApi.generate, COMMISSION_ENTRIES_KEY);

  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      saveLabel={t('hitung')}
      problem={() => (periodEnd < periodStart ? { field: 'end', text: t('terbalik') } : undefined)}
      onSave={() => generate.mutateAsync({ periodStart, periodEnd })}
      onSaved={({ generated, transactionsScanned }) =>
        toast.success(t('hasil', { n: generated, scanned: transactionsScanned }))
      }
      onClose={onClose}
    >
      <p className="text-small text-pretty text-ink-soft">{t('penjelasan')}</p>
      <div className="grid grid-cols-2 gap-3">
        <FormField label={t('dari')}>
          <DateField value={periodStart} onChange={setStart} allowClear={false} />
        </FormField>
        <FormField name="end" label={t('sampai')}>
          <DateField value={periodEnd} onChange={setEnd} allowClear={false} />
        </FormField>
      </div>
    </FormDialog>
  );
}
