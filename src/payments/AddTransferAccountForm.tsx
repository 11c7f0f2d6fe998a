import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { BANK_LIST } from '#finance/banks.ts';
import type { KasAccount } from '#finance/kas.ts';
import type { TransferAccount } from '#payments/usePaymentMethods.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { RadioRow } from '#ui/fields/RadioRow.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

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
  const [source, setSource] = useState<'pakai' | 'buat'>(accounts.length > 0 ? 'pakai' : 'buat');
  const [accountId, setAccountId] = useState('');
  const [bank, setBank] = useState('');
  const [typedBank, setTypedBank] = useState('');
  const [accountNo, setAccountNo] = useState('');
  const [accountHolder, setAccountHolder] = useState('');

  const bankName = bank === OTHER ? typedBank.trim() : (BANKS.find(({ code }) => code === bank)?.name ?? '');
  const chosen = accounts.find(({ id }) => id === accountId);

  function problem() {
    if (source === 'pakai') return chosen ? undefined : { field: 'account', text: t('pilihAkun') };
    if (!bankName) return { field: 'bank', text: t('pilihBank') };
    return accountNo.trim() ? undefined : { field: 'accountNo', text: t('noRekening') };
  }

  const account = chosen
    ? {
        kasAccountId: chosen.id,
        bankName: chosen.bankName || chosen.name,
        accountNo: chosen.accountNo || undefined,
        accountHolder: chosen.accountHolder || undefined,
      }
    : { bankName, accountNo: accountNo.trim(), accountHolder: accountHolder.trim() || undefined };

  return (
    <FormDialog title={t('judul')} problem={problem} onSave={() => onSave(account)} onClose={onClose}>
      <RadioRow
        options={[
          { value: 'pakai', label: t('pakai'), disabled: accounts.length === 0 },
          { value: 'buat', label: t('buat') },
        ]}
        value={source}
        onChange={(value) => {
          setSource(value);
          setAccountId('');
        }}
      />
      {source === 'pakai' ? (
        <>
          <FormField label={t('akun')} name="account">
            <SearchableSelect
              options={accounts.map(({ id, name, bankName: at, accountNo: number }) => ({
                id,
                name: at ? `${name} · ${number || '-'}` : name,
              }))}
              value={accountId}
              onChange={setAccountId}
              placeholder={t('pilihAkun')}
            />
          </FormField>
          <p className="text-small text-ink-soft">{t('pakaiInfo')}</p>
        </>
      ) : (
        <>
          <FormField label="Bank" name="bank">
            <SearchableSelect
              options={[
                ...BANKS.map(({ code, name }) => ({ id: code, name })),
                { id: OTHER, name: t('lainnya') },
              ]}
              value={bank}
              onChange={setBank}
              placeholder={t('pilihBank')}
            />
          </FormField>
          {bank === OTHER && <TextField label={t('namaBank')} value={typedBank} onChange={setTypedBank} />}
          <TextField
            label={t('noRekening')}
            name="accountNo"
            inputMode="numeric"
            value={accountNo}
            onChange={setAccountNo}
          />
          <TextField label={t('atasNama')} value={accountHolder} onChange={setAccountHolder} />
          <p className="text-small text-ink-soft">{t('buatInfo')}</p>
        </>
      )}
    </FormDialog>
  );
}
