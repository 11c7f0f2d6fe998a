import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { AccountPasswordField } from '#payments/kalpay/AccountPasswordField.tsx';
import { BankFields } from '#payments/kalpay/BankFields.tsx';
import { maskAccountNo, maskedAccount } from '#payments/kalpay/registration.ts';
import { useKalpayBankChange } from '#payments/kalpay/useKalpay.ts';
import { type BankAccount, bankName, type KalpayMerchant } from '#payments/kalpay.ts';
import { Button } from '#ui/Button.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';

const TEXTS = {
  id: {
    kini: 'Rekening Saat Ini',
    belumAda: 'Belum ada rekening tersimpan.',
    menunggu: 'Menunggu review',
    ganti: 'Ganti Rekening',
    info: 'Rekening baru berlaku setelah ditinjau tim KalPay. Setelah disetujui, pencairan ditahan 24 jam demi keamanan.',
    kirim: 'Kirim Permintaan',
    mengirim: 'Mengirim…',
    lengkapi: 'Lengkapi semua data rekening & password',
  },
  en: {},
} satisfies TextDictionary;

/** The account that payouts go to. */
export function KalpayBankPanel({ merchant }: { merchant: KalpayMerchant }) {
  const t = useT(TEXTS);
  const [isChanging, setChanging] = useState(false);
  const { bankCode, bankAccountName, pendingBank, status } = merchant;
  return (
    <ReportCard title={t('kini')}>
      {bankCode ? (
        <div>
          <p className="font-semibold">{bankName(bankCode)}</p>
          <p className="numeric text-ink-soft">
            {maskAccountNo(merchant.bankAccountNo)} · {bankAccountName}
          </p>
        </div>
      ) : (
        <p className="text-ink-soft">{t('belumAda')}</p>
      )}
      {pendingBank && (
        <div className="rounded-control bg-warning-soft px-4 py-3">
          <p className="font-semibold text-warning">{t('menunggu')}</p>
          <p className="numeric">
            {maskedAccount(pendingBank)} · {pendingBank.bankAccountName}
          </p>
        </div>
      )}
      {status === 'disetujui' && !pendingBank && (
        <Button className="md:w-fit" icon="solar:card-transfer-linear" onClick={() => setChanging(true)}>
          {t('ganti')}
        </Button>
      )}
      {isChanging && <BankChangeForm onClose={() => setChanging(false)} />}
    </ReportCard>
  );
}

function BankChangeForm({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const change = useKalpayBankChange();
  const [account, setAccount] = useState<BankAccount>({
    bankCode: '',
    bankAccountNo: '',
    bankAccountName: '',
  });
  const [password, setPassword] = useState('');
  const { bankCode, bankAccountNo, bankAccountName } = account;

  function problem() {
    const missing = [
      ['bankCode', bankCode],
      ['bankAccountNo', bankAccountNo],
      ['bankAccountName', bankAccountName.trim()],
      ['password', password],
    ].find(([, value]) => !value);
    return missing && { field: missing[0]!, text: t('lengkapi') };
  }

  return (
    <FormDialog
      title={t('ganti')}
      saveLabel={t('kirim')}
      savingLabel={t('mengirim')}
      problem={problem}
      onSave={() => change.mutateAsync({ ...account, bankAccountName: bankAccountName.trim(), password })}
      onClose={onClose}
    >
      <p className="text-small text-ink-soft">{t('info')}</p>
      <BankFields account={account} onChange={(changed) => setAccount({ ...account, ...changed })} />
      <AccountPasswordField value={password} onChange={setPassword} />
    </FormDialog>
  );
}
