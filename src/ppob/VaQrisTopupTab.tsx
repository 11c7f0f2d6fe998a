import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type ServiceCreditTopup, serviceCreditApi, type TopupMethod } from '#ppob/serviceCredit.ts';
import {
  PayRow,
  PayRows,
  TopupArrived,
  TopupFailed,
  type TopupTabProps,
  Waiting,
} from '#ppob/topupParts.tsx';
import { useTopupState } from '#ppob/useTopupState.ts';
import { Button } from '#ui/Button.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { QrCode } from '#ui/QrCode.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    metodePembayaran: 'Metode pembayaran',
    bayar: 'Bayar {n}',
    memproses: 'Memproses…',
    scan: 'Scan QRIS ini dari aplikasi bank atau e-wallet',
    metode: 'Metode',
    noVa: 'No. Virtual Account',
    totalBayar: 'Total bayar',
    tokenMasuk: 'Token masuk',
    bayarSebelum: 'Bayar sebelum',
    menunggu: 'Menunggu pembayaran. Halaman ini mengecek otomatis, token masuk begitu terbayar.',
    tutup: 'Tutup',
    gagal: 'Tagihan pembayaran gagal dibuat. Coba metode lain atau hubungi admin.',
    takTerbayar: 'Pembayaran gagal atau lewat batas waktu. Buat tagihan baru.',
  },
  en: {
    metodePembayaran: 'Payment method',
    bayar: 'Pay {n}',
    memproses: 'Processing…',
    scan: 'Scan this QRIS from your bank or e-wallet app',
    metode: 'Method',
    noVa: 'Virtual Account No.',
    totalBayar: 'Total to pay',
    tokenMasuk: 'Token received',
    bayarSebelum: 'Pay before',
    menunggu: 'Waiting for payment. This page checks automatically, the token arrives once paid.',
    tutup: 'Close',
    gagal: "The payment bill couldn't be created. Try another method or contact the admin.",
    takTerbayar: 'The payment failed or ran out of time. Create a new bill.',
  },
} satisfies TextDictionary;

const TOPUP_METHODS: { id: TopupMethod; label: string }[] = [
  { id: 'bca', label: 'VA BCA' },
  { id: 'mandiri', label: 'VA Mandiri' },
  { id: 'bni', label: 'VA BNI' },
  { id: 'bri', label: 'VA BRI' },
  { id: 'qris', label: 'QRIS' },
];

const CHECK_EVERY_MS = 5000;

/** Tokens through the payment gateway: they arrive by themselves. */
export function VaQrisTopupTab({ topup, onTopup, onClose, ...choice }: TopupTabProps) {
  const t = useT(TEXTS);
  if (!topup) return <MethodChoice {...choice} onTopup={onTopup} />;
  if (topup.payment && topup.status === 'pending')
    return <Payment topup={topup} onRetry={() => onTopup(undefined)} onClose={onClose} />;
  return (
    <TopupFailed title={t('gagal')} onRetry={() => onTopup(undefined)}>
      {topup.note}
    </TopupFailed>
  );
}

function MethodChoice({ amount, isAmountValid, onTopup }: Omit<TopupTabProps, 'topup' | 'onClose'>) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [method, setMethod] = useState<TopupMethod>('bca');
  const create = useMutation({
    mutationFn: () => serviceCreditApi.topup(amount, method),
    onSuccess: onTopup,
    onError: (failure) => toast.error(failureText(failure, t('gagal'))),
  });
  return (
    <>
      <fieldset className="grid grid-cols-2 gap-2">
        <legend className="mb-1.5 text-small font-medium text-ink-soft">{t('metodePembayaran')}</legend>
        {TOPUP_METHODS.map(({ id, label }) => (
          <button
            key={id}
            type="button"
            aria-pressed={id === method}
            onClick={() => setMethod(id)}
            className={cn(
              'h-11 rounded-control border border-line font-medium',
              id === method && 'border-accent bg-accent-soft text-accent',
            )}
          >
            {label}
          </button>
        ))}
      </fieldset>
      <Button
        look="primary"
        busy={create.isPending}
        disabled={!isAmountValid}
        onClick={() => create.mutate()}
      >
        {create.isPending ? t('memproses') : t('bayar', { n: formatRupiahTight(amount) })}
      </Button>
    </>
  );
}

interface PaymentProps {
  topup: ServiceCreditTopup;
  onRetry: () => void;
  onClose: () => void;
}

function Payment({ topup, onRetry, onClose }: PaymentProps) {
  const t = useT(TEXTS);
  const { status, note, balance } = useTopupState(topup, CHECK_EVERY_MS);
  if (status === 'done') return <TopupArrived amount={topup.amount} balance={balance} onClose={onClose} />;
  if (status !== 'pending')
    return (
      <TopupFailed title={t('takTerbayar')} onRetry={onRetry}>
        {note}
      </TopupFailed>
    );

  const { via, channel, paymentNo, total, expired } = topup.payment!;
  const isQris = [via, channel].some((name) => name?.toLowerCase() === 'qris');
  return (
    <>
      {isQris && paymentNo && (
        <div className="flex flex-col items-center gap-1 text-center text-small text-ink-soft">
          <QrCode text={paymentNo} size={208} />
          {t('scan')}
        </div>
      )}
      <PayRows>
        <PayRow label={t('metode')}>{[...new Set([via, channel])].join(' ').toUpperCase()}</PayRow>
        {!isQris && paymentNo && (
          <PayRow label={t('noVa')} copied={paymentNo}>
            {paymentNo}
          </PayRow>
        )}
        <PayRow label={t('totalBayar')} strong>
          {formatRupiahTight(Number(total) || topup.amount)}
        </PayRow>
        <PayRow label={t('tokenMasuk')}>{formatRupiahTight(topup.amount)}</PayRow>
        {expired && <PayRow label={t('bayarSebelum')}>{expired}</PayRow>}
      </PayRows>
      <Waiting>{t('menunggu')}</Waiting>
      <Button onClick={onClose}>{t('tutup')}</Button>
    </>
  );
}
