import { type TextDictionary, useT } from '#core/lang.tsx';
import { BANK_LIST } from '#finance/banks.ts';
import type { KasAccount } from '#finance/kas.ts';
import type { TransferAccount } from '#payments/usePaymentMethods.ts';
import { Field } from '#ui/fields/Field.tsx';
import { RadioRow } from '#ui/fields/RadioRow.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { bindFields } from '#ui/forms/bindFields.ts';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { usePageEntries } from '#ui/forms/usePageEntries.ts';

const TEXTS = {
  id: {
    judul: 'Tambah Rekening Transfer',
    pakai: 'Pakai Akun Kas yang ada',
    buat: 'Buat rekening baru',
    akun: 'Akun Kas (tipe bank)',
    pilihAkun: 'Pilih akun kas bank',
    pakaiInfo: 'Pakai Akun Kas bank yang sudah ada sebagai tujuan transfer online (tanpa membuat kas baru).',
    pilihBank: 'Pilih bank',
    lainnya: 'Lainnya (bank daerah / tulis manual)',
    namaBank: 'Nama bank (mis. Bank BPD DIY)',
    noRekening: 'No. rekening',
    atasNama: 'Atas nama',
    buatInfo: 'Akan otomatis membuat Akun Kas bank baru + metode transfer manual online.',
  },
  en: {
    judul: 'Add Transfer Account',
    pakai: 'Use an existing cash account',
    buat: 'Create a new account',
    akun: 'Cash account (bank)',
    pilihAkun: 'Pick a bank cash account',
    pakaiInfo: 'An existing bank cash account receives the online transfers; no new one is made.',
    pilihBank: 'Pick a bank',
    lainnya: 'Other (regional bank / type it)',
    namaBank: 'Bank name (e.g. Bank BPD DIY)',
    noRekening: 'Account no.',
    atasNama: 'Account holder',
    buatInfo: 'Creates a new bank cash account and the online transfer method together.',
  },
} satisfies TextDictionary;

const OTHER = 'OTHER';
const BANKS = BANK_LIST.filter(({ type }) => type === 'bank');

interface AddTransferAccountFormProps {
  /** The bank accounts that no method uses yet. */
  accounts: KasAccount[];
  onSave: (account: TransferAccount & { kasAccountId?: string }) => Promise<unknown>;
  onClose: () => void;
}

export function AddTransferAccountForm({ accounts, onSave, onClose }: AddTransferAccountFormProps) {
  const t = useT(TEXTS);
  const [form, setForm, kept] = usePageEntries('new-transfer-account', () => ({
    source: accounts.length > 0 ? 'pakai' : 'buat',
    accountId: '',
    bank: '',
    typedBank: '',
    accountNo: '',
    accountHolder: '',
  }));
  const { set, bind } = bindFields(form, setForm);
  const { source, bank } = form;

  const isOther = bank === OTHER;
  const bankName = isOther ? form.typedBank.trim() : (BANKS.find(({ code }) => code === bank)?.name ?? '');
  const chosen = accounts.find(({ id }) => id === form.accountId);

  function problem() {
    if (source === 'pakai') return chosen ? undefined : { field: 'accountId', text: t('pilihAkun') };
    if (!bankName)
      return isOther ? { field: 'typedBank', text: t('namaBank') } : { field: 'bank', text: t('pilihBank') };
    return form.accountNo.trim() ? undefined : { field: 'accountNo', text: t('noRekening') };
  }

  const account = chosen
    ? {
        kasAccountId: chosen.id,
        bankName: chosen.bankName || chosen.name,
        accountNo: chosen.accountNo || undefined,
        accountHolder: chosen.accountHolder || undefined,
      }
    : {
        bankName,
        accountNo: form.accountNo.trim(),
        accountHolder: form.accountHolder.trim() || undefined,
      };

  return (
    <FormDialog
      title={t('judul')}
      problem={problem}
      onSave={() => onSave(account)}
      onClose={onClose}
      kept={kept}
    >
      <RadioRow
        options={[
          { value: 'pakai', label: t('pakai'), disabled: accounts.length === 0 },
          { value: 'buat', label: t('buat') },
        ]}
        value={source}
        onChange={(value) => set({ source: value, accountId: '' })}
      />
      {source === 'pakai' ? (
        <>
          <Field
            as={SearchableSelect<string>}
            {...bind('accountId')}
            label={t('akun')}
            options={accounts.map(({ id, name, bankName: at, accountNo }) => ({
              id,
              name: at ? `${name} · ${accountNo || '-'}` : name,
            }))}
            placeholder={t('pilihAkun')}
          />
          <p className="text-small text-ink-soft">{t('pakaiInfo')}</p>
        </>
      ) : (
        <>
          <Field
            as={SearchableSelect<string>}
            {...bind('bank')}
            label="Bank"
            options={[
              ...BANKS.map(({ code, name }) => ({ id: code, name })),
              { id: OTHER, name: t('lainnya') },
            ]}
            placeholder={t('pilihBank')}
          />
          {isOther && <TextField {...bind('typedBank')} label={t('namaBank')} />}
          <TextField {...bind('accountNo')} label={t('noRekening')} inputMode="numeric" />
          <TextField {...bind('accountHolder')} label={t('atasNama')} />
          <p className="text-small text-ink-soft">{t('buatInfo')}</p>
        </>
      )}
    </FormDialog>
  );
}
