import { type TextDictionary, useT } from '#core/lang.tsx';
import { useGenerateCommission } from '#staff/commissions/useCommissions.ts';
import { usePeriodEntry } from '#staff/usePeriodEntry.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Hitung Komisi dari Transaksi',
    penjelasan:
      'Menghitung ulang komisi Merek & Produk dari transaksi selesai pada periode ini. Aman dijalankan berkali-kali. Hanya komisi yang belum dibayar/masuk slip yang dihitung ulang.',
    hitung: 'Hitung Sekarang',
    menghitung: 'Menghitung…',
  },
  en: {
    judul: 'Calculate Commission from Transactions',
    penjelasan:
      'Recalculates Brand & Product commission from completed transactions in this period. Safe to run repeatedly. Only unpaid/not-yet-in-payslip commission gets recalculated.',
    hitung: 'Calculate Now',
    menghitung: 'Calculating…',
  },
} satisfies TextDictionary;

interface GenerateCommissionModalProps {
  isOpen: boolean;
  onClose: () => void;
}

/** Asks for the days whose sales count. */
export function GenerateCommissionModal({ isOpen, onClose }: GenerateCommissionModalProps) {
  const t = useT(TEXTS);
  const { period, fields } = usePeriodEntry();
  const generate = useGenerateCommission();

  return (
    <FormDialog
      isOpen={isOpen}
      title={t('judul')}
      size="sm"
      saveLabel={t('hitung')}
      savingLabel={t('menghitung')}
      onSave={() => generate.mutateAsync(period)}
      onClose={onClose}
    >
      <p className="text-small text-ink-soft">{t('penjelasan')}</p>
      {fields}
    </FormDialog>
  );
}
