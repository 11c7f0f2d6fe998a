import { type TextDictionary, useT } from '#core/lang.tsx';
import { type TransferProblem, transferProblem } from '#finance/kas/kasTransfer.ts';
import type { KasTransfer } from '#finance/kasTransactions.ts';
import { useKas } from '#finance/useKas.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { Field } from '#ui/fields/Field.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { bindFields } from '#ui/forms/bindFields.ts';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { usePageEntries } from '#ui/forms/usePageEntries.ts';

const TEXTS = {
  id: {
    transferAntarKas: 'Transfer Antar Kas',
    transfer: 'Transfer',
    dariAkun: 'Dari Akun',
    pilihAkunSumber: 'Pilih akun sumber',
    keAkun: 'Ke Akun',
    pilihAkunTujuan: 'Pilih akun tujuan',
    jumlah: 'Jumlah',
    catatan: 'Catatan',
    opsional: 'Opsional',
    pilihKeduaAkun: 'Pilih akun asal dan tujuan',
    akunTakSama: 'Akun asal & tujuan tidak boleh sama',
    jumlahHarus: 'Jumlah harus lebih dari 0',
    saldoTakCukup: 'Saldo akun asal tidak mencukupi',
  },
  en: {
    transferAntarKas: 'Transfer Between Accounts',
    dariAkun: 'From Account',
    pilihAkunSumber: 'Select source account',
    keAkun: 'To Account',
    pilihAkunTujuan: 'Select destination account',
    jumlah: 'Amount',
    catatan: 'Note',
    opsional: 'Optional',
    pilihKeduaAkun: 'Select source and destination accounts',
    akunTakSama: 'Source & destination cannot be the same',
    jumlahHarus: 'Amount must be greater than 0',
    saldoTakCukup: 'Source account balance is insufficient',
  },
} satisfies TextDictionary;

/** The field at which each fault stands. */
const PLACES: Record<TransferProblem, string> = {
  pilihKeduaAkun: 'from',
  akunTakSama: 'to',
  jumlahHarus: 'amount',
  saldoTakCukup: 'amount',
};

interface KasTransferFormProps {
  onSave: (transfer: KasTransfer) => Promise<unknown>;
  onClose: () => void;
}

export function KasTransferForm({ onSave, onClose }: KasTransferFormProps) {
  const t = useT(TEXTS);
  const { accounts, options } = useKas();
  const [form, setForm, kept] = usePageEntries('new-kas-transfer', () => ({
    fromKasId: '',
    toKasId: '',
    amount: 0,
    description: '',
  }));
  const { bind } = bindFields(form, setForm);

  function problem() {
    const found = transferProblem(form, accounts);
    return found && { field: PLACES[found], text: t(found) };
  }

  return (
    <FormDialog
      size="sm"
      title={t('transferAntarKas')}
      saveLabel={t('transfer')}
      problem={problem}
      onSave={() => onSave({ ...form, description: form.description || undefined })}
      onClose={onClose}
      kept={kept}
    >
      <Field
        as={SearchableSelect<string>}
        {...bind('fromKasId')}
        name="from"
        label={t('dariAkun')}
        required
        options={options}
        placeholder={t('pilihAkunSumber')}
      />
      <Field
        as={SearchableSelect<string>}
        {...bind('toKasId')}
        name="to"
        label={t('keAkun')}
        required
        options={accounts.filter(({ id }) => id !== form.fromKasId)}
        placeholder={t('pilihAkunTujuan')}
      />
      <Field as={CurrencyInput} {...bind('amount')} label={t('jumlah')} required />
      <TextField {...bind('description')} label={t('catatan')} placeholder={t('opsional')} />
    </FormDialog>
  );
}
