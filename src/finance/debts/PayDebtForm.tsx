import { useState } from 'react';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useDebtTexts } from '#finance/debts/debtTexts.ts';
import { type Debt, type DebtPayment, debtRest } from '#finance/debts.ts';
import { useKas } from '#finance/useKas.ts';
import { CurrencyInput } from '#ui/CurrencyInput.tsx';
import { DetailCard, DetailRow } from '#ui/DetailPanel.tsx';
import { FormDialog } from '#ui/FormDialog.tsx';
import { FormField } from '#ui/FormField.tsx';
import { SearchableSelect } from '#ui/SearchableSelect.tsx';

const TEXTS = {
  id: {
    jumlahBayar: 'Jumlah Bayar',
    jumlahHarus: 'Jumlah harus lebih dari 0',
    akunKas: 'Akun Kas',
    pilihAkun: 'Pilih akun kas (opsional)',
  },
  en: {
    jumlahBayar: 'Payment Amount',
    jumlahHarus: 'Amount must be greater than 0',
    akunKas: 'Cash Account',
    pilihAkun: 'Select cash account (optional)',
  },
} satisfies TextDictionary;

interface PayDebtFormProps {
  debt: Debt;
  onPay: (payment: DebtPayment) => Promise<unknown>;
  onClose: () => void;
}

/** A payment on a debt, whole or in part. More than what is left is never paid. */
export function PayDebtForm({ debt, onPay, onClose }: PayDebtFormProps) {
  const t = useT(TEXTS);
  const words = useDebtTexts();
  const { options } = useKas();
  const rest = debtRest(debt);
  const [amount, setAmount] = useState(rest);
  const [kasId, setKasId] = useState('');
  const title = words(`bayar_${debt.type}`);

  return (
    <FormDialog
      size="sm"
      title={title}
      saveLabel={title}
      problem={() => (amount > 0 ? undefined : { field: 'amount', text: t('jumlahHarus') })}
      onSave={() => onPay({ id: debt.id, amount: Math.min(amount, rest), kasId: kasId || undefined })}
      onClose={onClose}
    >
      <DetailCard title={debt.entityName}>
        <DetailRow label={words('total')}>{formatRupiah(debt.amount)}</DetailRow>
        <DetailRow label={words('terbayar')}>{formatRupiah(debt.paidAmount)}</DetailRow>
        <DetailRow label={words('sisa')} strong>
          {formatRupiah(rest)}
        </DetailRow>
      </DetailCard>
      <FormField name="amount" label={t('jumlahBayar')} required>
        <CurrencyInput value={amount} onChange={setAmount} />
      </FormField>
      <FormField label={t('akunKas')}>
        <SearchableSelect
          options={options}
          value={kasId}
          onChange={setKasId}
          placeholder={t('pilihAkun')}
          allowClear
        />
      </FormField>
    </FormDialog>
  );
}
