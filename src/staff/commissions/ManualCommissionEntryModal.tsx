import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Catat Entri Komisi Manual',
    nominal: 'Nominal',
    catatan: 'Catatan (opsional)',
    catat: 'Catat',
  },
  en: {
    judul: 'Record Manual Commission Entry',
    nominal: 'Amount',
    catatan: 'Notes (optional)',
    catat: 'Record',
  },
} satisfies TextDictionary;

interface ManualCommissionEntryModalProps {
  onSave: (entry: { amount: number; notes?: string }) => Promise<unknown>;
  onClose: () => void;
}

/** Commission that the owner judges by the person. */
export function ManualCommissionEntryModal({ onSave, onClose }: ManualCommissionEntryModalProps) {
  const t = useT(TEXTS);
  const [amount, setAmount] = useState(0);
  const [notes, setNotes] = useState('');
  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      saveLabel={t('catat')}
      disabled={amount <= 0}
      onSave={() => onSave({ amount, notes: notes.trim() || undefined })}
      onClose={onClose}
    >
      <FormField label={t('nominal')} required>
        <CurrencyInput value={amount} onChange={setAmount} />
      </FormField>
      <TextField label={t('catatan')} value={notes} onChange={setNotes} />
    </FormDialog>
  );
}
