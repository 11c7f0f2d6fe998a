import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useKasTypeLabel } from '#finance/cash/kasTypes.ts';
import type { PayingAccount } from '#finance/usePayingAccount.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';

const TEXTS = {
  id: {
    akunKas: 'Akun Kas',
    pilihKas: 'Pilih akun kas…',
    saldoKurang: 'Saldo akun kas tidak mencukupi.',
    belumAda: 'Belum ada akun kas aktif. Tambahkan dulu di menu Kas.',
    gagalMemuat: 'Akun kas belum bisa dimuat.',
  },
  en: {
    akunKas: 'Cash Account',
    pilihKas: 'Select cash account…',
    saldoKurang: 'Cash account balance is insufficient.',
    belumAda: 'No active cash account yet. Add one in the Cash menu first.',
    gagalMemuat: "The cash accounts couldn't be loaded.",
  },
} satisfies TextDictionary;

interface PayingAccountFieldProps {
  paying: PayingAccount;
  /** What the form's `problem` calls it. */
  name?: string;
}

/** Chooses the account that pays, and tells when it can't. */
export function PayingAccountField({ paying, name }: PayingAccountFieldProps) {
  const t = useT(TEXTS);
  const typeLabel = useKasTypeLabel();
  const { accounts, account, pick, isShort, hasNone, hasFailed } = paying;
  const fault = hasFailed ? 'gagalMemuat' : hasNone ? 'belumAda' : isShort ? 'saldoKurang' : undefined;
  return (
    <FormField label={t('akunKas')} name={name} error={fault && t(fault)}>
      <SearchableSelect
        options={accounts.map((one) => ({
          id: one.id,
          name: `${one.name} · ${typeLabel(one.type)} (${formatRupiah(one.balance)})`,
        }))}
        value={account?.id}
        onChange={pick}
        placeholder={t('pilihKas')}
      />
    </FormField>
  );
}
