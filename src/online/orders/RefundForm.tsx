import { useState } from 'react';
import { formatRupiah, toIDRInput } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  leftToRefund,
  type OnlineOrder,
  onlineOrdersApi,
  type RefundRequest,
} from '#online/orders/onlineOrders.ts';
import type { OrderSteps } from '#online/orders/useOrderSteps.ts';
import { CurrencyInput } from '#ui/CurrencyInput.tsx';
import { FormDialog } from '#ui/FormDialog.tsx';
import { FormField } from '#ui/FormField.tsx';
import { RadioRow } from '#ui/RadioRow.tsx';
import { TextField } from '#ui/TextField.tsx';

const TEXTS = {
  id: {
    judul: 'Refund (sisa {amount})',
    jumlah: 'Jumlah',
    bawaan: 'Jumlah (default {amount})',
    terlaluBanyak: 'Paling banyak {amount}.',
    ke: 'Dikembalikan lewat',
    saldo: 'Ke Saldo',
    manual: 'Transfer Manual',
    alasan: 'Alasan (opsional)',
    proses: 'Proses Refund',
  },
  en: {
    judul: 'Refund (remaining {amount})',
    jumlah: 'Amount',
    bawaan: 'Amount (default {amount})',
    terlaluBanyak: 'At most {amount}.',
    ke: 'Given back by',
    saldo: 'To Balance',
    manual: 'Manual Transfer',
    alasan: 'Reason (optional)',
    proses: 'Process Refund',
  },
} satisfies TextDictionary;

interface RefundFormProps {
  order: OnlineOrder;
  steps: OrderSteps;
  onClose: () => void;
}

export function RefundForm({ order, steps, onClose }: RefundFormProps) {
  const t = useT(TEXTS);
  const [amount, setAmount] = useState(0);
  const [to, setTo] = useState<RefundRequest['to']>('saldo');
  const [reason, setReason] = useState('');
  const left = leftToRefund(order);
  const request: RefundRequest = { amount: amount || undefined, to, reason: reason.trim() || undefined };

  return (
    <FormDialog
      title={t('judul', { amount: formatRupiah(left) })}
      saveLabel={t('proses')}
      problem={() =>
        amount > left
          ? { field: 'amount', text: t('terlaluBanyak', { amount: formatRupiah(left) }) }
          : undefined
      }
      onSave={() => steps.take('refund', () => onlineOrdersApi.refund(order.id, request))}
      onClose={onClose}
    >
      <FormField label={t('jumlah')} name="amount">
        <CurrencyInput
          value={amount}
          onChange={setAmount}
          placeholder={t('bawaan', { amount: toIDRInput(String(left)) })}
        />
      </FormField>
      <FormField label={t('ke')}>
        <RadioRow
          options={[
            { value: 'saldo', label: t('saldo') },
            { value: 'manual', label: t('manual') },
          ]}
          value={to}
          onChange={setTo}
        />
      </FormField>
      <TextField label={t('alasan')} value={reason} onChange={setReason} />
    </FormDialog>
  );
}
