import { digitsOf } from '#payments/kalpay/registration.ts';
import { BANKS, type BankAccount } from '#payments/kalpay.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';

const BANK_OPTIONS = Object.entries(BANKS).map(([id, name]) => ({ id, name }));

interface BankFieldsProps {
  account: BankAccount;
  onChange: (changed: Partial<BankAccount>) => void;
}

export function BankFields({ account, onChange }: BankFieldsProps) {
  return (
    <>
      <FormField label="Bank" name="bankCode">
        <SearchableSelect
          options={BANK_OPTIONS}
          value={account.bankCode}
          onChange={(bankCode) => onChange({ bankCode })}
          placeholder="Pilih bank"
        />
      </FormField>
      <TextField
        label="Nomor rekening"
        name="bankAccountNo"
        inputMode="numeric"
        value={account.bankAccountNo}
        onChange={(text) => onChange({ bankAccountNo: digitsOf(text) })}
      />
      <TextField
        label="Nama pemilik rekening"
        name="bankAccountName"
        value={account.bankAccountName}
        onChange={(bankAccountName) => onChange({ bankAccountName })}
      />
    </>
  );
}
