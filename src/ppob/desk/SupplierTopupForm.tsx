import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Catat Isi Ulang Saldo',
    info: 'Lakukan setelah transfer ke MaxTop masuk. Saldo dibaca langsung dari MaxTop, jadi yang perlu diisi hanya keterangannya.',
    catatan: 'Keterangan',
    contoh: 'Mis. Transfer BCA Rp500.000',
    catat: 'Cek & Catat',
    mengecek: 'Mengecek…',
  },
  en: {},
} satisfies TextDictionary;

interface SupplierTopupFormProps {
  isOpen: boolean;
  /** Why the last check failed: the card that says so lies behind the dialog. */
  failure: string;
  onSave: (topup: { note: string }) => Promise<unknown>;
  onClose: () => void;
}

/** Reads the deposit's balance after money was transferred to the supplier. */
export function SupplierTopupForm({ isOpen, failure, onSave, onClose }: SupplierTopupFormProps) {
  const t = useT(TEXTS);
  const [note, setNote] = useState('');
  return (
    <FormDialog
      isOpen={isOpen}
      title={t('judul')}
      size="sm"
      saveLabel={t('catat')}
      savingLabel={t('mengecek')}
      onSave={async () => {
        await onSave({ note });
        setNote('');
      }}
      onClose={onClose}
    >
      <p className="text-ink-soft">{t('info')}</p>
      <TextField label={t('catatan')} value={note} onChange={setNote} placeholder={t('contoh')} autoFocus />
      <ErrorBox message={failure} />
    </FormDialog>
  );
}
