import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ServiceCreditHistory } from '#ppob/ServiceCreditHistory.tsx';
import { useServiceCredit } from '#ppob/useServiceCredit.ts';
import { Button } from '#ui/Button.tsx';
import { CardNote, FormCard } from '#ui/forms/FormCard.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const ServiceCreditTopupModal = lazyPart(
  async () => (await import('#ppob/ServiceCreditTopupModal.tsx')).ServiceCreditTopupModal,
);

const TEXTS = {
  id: {
    tokenLayanan: 'Token Layanan',
    satuToken:
      '1 Token = Rp1. Dipakai utk fitur berbayar per-pakai (OTP WhatsApp, PPOB), bukan saldo/deposit.',
    untukFitur: 'Untuk fitur berbayar per-pakai (mis. OTP WhatsApp {price}/pesan).',
    beliToken: 'Beli Token',
    tokenSaatIni: 'Token saat ini',
    menipis: 'Token menipis. Beli lagi agar OTP tetap aktif.',
    riwayat: 'Riwayat terakhir',
  },
  en: {
    tokenLayanan: 'Service Token',
    satuToken:
      '1 Token = Rp1. Used for pay-per-use features (WhatsApp OTP, PPOB), not a stored balance/deposit.',
    untukFitur: 'For pay-per-use features (e.g. WhatsApp OTP {price}/message).',
    beliToken: 'Buy Token',
    tokenSaatIni: 'Current token',
    menipis: 'Token running low. Buy more to keep OTP active.',
    riwayat: 'Recent history',
  },
} satisfies TextDictionary;

/** So many messages should still be paid for. */
const SPARE_MESSAGES = 10;

/** The tokens that the shop's WhatsApp messages are paid with. */
export function ServiceTokenCard() {
  const t = useT(TEXTS);
  const credit = useServiceCredit();
  const { data, isLoading } = credit;
  const [isBuying, setBuying] = useState(false);
  const price = data?.waOtpPrice ?? 25;
  const balance = data && (data.balance ?? 0);
  const isLow = balance !== undefined && balance < SPARE_MESSAGES * price;

  return (
    <FormCard
      title={t('tokenLayanan')}
      aside={<Button onClick={() => setBuying(true)}>{t('beliToken')}</Button>}
    >
      <CardNote>
        {t('untukFitur', { price: formatRupiah(price) })} {t('satuToken')}
      </CardNote>
      <div className={cn('rounded-control p-4', isLow ? 'bg-warning-soft' : 'bg-success-soft')}>
        <p className="text-caption text-ink-soft">{t('tokenSaatIni')}</p>
        <p className={cn('numeric text-title', isLow ? 'text-warning' : 'text-success')}>
          {balance === undefined ? (isLoading ? '…' : '–') : formatRupiah(balance)}
        </p>
        {isLow && <p className="text-small text-warning">{t('menipis')}</p>}
      </div>
      <div>
        <h3 className="text-body font-semibold">{t('riwayat')}</h3>
        <ServiceCreditHistory credit={credit} limit={8} />
      </div>
      {isBuying && <ServiceCreditTopupModal onClose={() => setBuying(false)} />}
    </FormCard>
  );
}
