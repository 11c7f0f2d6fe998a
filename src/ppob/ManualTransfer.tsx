import { useMutation } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { formatDate } from '#core/dates.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { type ServiceCreditTopup, serviceCreditApi } from '#ppob/serviceCredit.ts';
import {
  PayRow,
  PayRows,
  TopupArrived,
  TopupFailed,
  type TopupTabProps,
  Waiting,
} from '#ppob/topupParts.tsx';
import { MANUAL_CHECK_MS, useTopupState } from '#ppob/useTopupState.ts';
import { Button } from '#ui/Button.tsx';
import { HintBox } from '#ui/HintBox.tsx';
import { ask } from '#ui/overlays/ask.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    transferSekarang: 'Transfer sekarang',
    bank: 'Bank',
    noRekening: 'No. Rekening',
    atasNama: 'Atas nama',
    nominalToken: 'Nominal token',
    kodeUnik: 'Kode unik',
    totalTransfer: 'Total transfer',
    transferSebelum: 'Transfer sebelum',
    persis:
      'Transfer PERSIS nominal ini (sampai 3 digit terakhir) — kode unik dipakai mencocokkan transfer kamu otomatis.',
    unggah: 'Unggah Bukti Transfer',
    unggahDesc: 'Setelah transfer, unggah bukti supaya admin bisa memverifikasi.',
    ganti: 'Ganti Bukti',
    mengunggah: 'Mengunggah…',
    bukti: 'Bukti transfer',
    terkirim: 'Bukti terkirim. Menunggu diperiksa admin — token masuk otomatis setelah dikonfirmasi.',
    batalkan: 'Batalkan Top Up',
    yakin: 'Batalkan top up ini?',
    tidakDiperiksa: 'Bukti transfer yang sudah dikirim tidak akan diperiksa lagi, dan token tidak masuk.',
    yaBatalkan: 'Ya, Batalkan',
    ditolak: 'Top up ditolak',
    kedaluwarsa: 'Top up ini kedaluwarsa (tak ada bukti dalam 24 jam)',
    alasan: 'Alasan: {note}',
    gagal: 'Permintaan gagal. Coba lagi.',
  },
  en: {
    transferSekarang: 'Transfer now',
    noRekening: 'Account No.',
    atasNama: 'Account holder',
    nominalToken: 'Token amount',
    kodeUnik: 'Unique code',
    transferSebelum: 'Transfer before',
    persis:
      'Transfer EXACTLY this amount (down to the last 3 digits) — the unique code matches your transfer automatically.',
    unggah: 'Upload Transfer Proof',
    unggahDesc: 'After the transfer, upload the proof so that the admin can verify it.',
    ganti: 'Replace Proof',
    mengunggah: 'Uploading…',
    bukti: 'Transfer proof',
    terkirim: 'Proof sent. Waiting for the admin — the token arrives automatically once confirmed.',
    batalkan: 'Cancel Top Up',
    yakin: 'Cancel this top up?',
    tidakDiperiksa: "The transfer proof that you sent won't be checked any more, and no tokens arrive.",
    yaBatalkan: 'Yes, Cancel',
    ditolak: 'Top up rejected',
    kedaluwarsa: 'This top up has expired (no proof within 24 hours)',
    alasan: 'Reason: {note}',
    gagal: 'The request failed. Try again.',
  },
} satisfies TextDictionary;

interface ManualTransferProps extends Pick<TopupTabProps, 'onTopup' | 'onClose'> {
  topup: ServiceCreditTopup;
  onSettled: () => void;
}

/** Where to transfer what, until the tokens are there. */
export function ManualTransfer({ topup, onTopup, onSettled, onClose }: ManualTransferProps) {
  const t = useT(TEXTS);
  const { status, note, balance } = useTopupState(topup, MANUAL_CHECK_MS);
  const total = topup.paymentData?.total ?? topup.amount;
  const isSettled = status !== 'pending';
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => {
    if (isSettled) onSettled();
  }, [isSettled]);

  if (status === 'done') return <TopupArrived amount={total} balance={balance} onClose={onClose} />;
  if (status === 'failed') {
    const isRejected = /ditolak/i.test(note ?? '');
    return (
      <TopupFailed title={t(isRejected ? 'ditolak' : 'kedaluwarsa')} onRetry={() => onTopup(undefined)}>
        {isRejected && t('alasan', { note: note!.replace(/^\s*\[ditolak[^\]]*\]\s*/i, '') })}
      </TopupFailed>
    );
  }
  return <Instructions topup={topup} total={total} onTopup={onTopup} />;
}

type InstructionsProps = Omit<ManualTransferProps, 'onClose' | 'onSettled'> & { total: number };

function Instructions({ topup, total, onTopup }: InstructionsProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const failureText = useFailureText();
  const onError = (failure: unknown) => toast.error(failureText(failure, t('gagal')));
  const picker = useRef<HTMLInputElement>(null);
  const send = useMutation({
    mutationFn: (file: File) => serviceCreditApi.submitProof(topup.id, file),
    // The answer may carry less than the first one.
    onSuccess: (answer) => onTopup({ ...topup, ...answer }),
    onError,
  });
  const cancel = useMutation({
    mutationFn: () => serviceCreditApi.cancelManual(topup.id),
    onSuccess: () => onTopup(undefined),
    onError,
  });
  /** Who has chosen a proof has sent the money: nobody looks for it once the top-up is cancelled. */
  function cancelAsked() {
    if (!topup.proofUrl && send.isIdle) return cancel.mutate();
    ask({
      title: t('yakin'),
      description: t('tidakDiperiksa'),
      confirmLabel: t('yaBatalkan'),
      run: () => cancel.mutate(),
    });
  }
  const { bankName, accountNo, accountHolder, baseAmount, uniqueCode, expiresAt } = topup.paymentData!;

  return (
    <>
      <h3 className="text-section">{t('transferSekarang')}</h3>
      <PayRows>
        <PayRow label={t('bank')}>{bankName}</PayRow>
        <PayRow label={t('noRekening')} copied={accountNo}>
          {accountNo}
        </PayRow>
        <PayRow label={t('atasNama')}>{accountHolder}</PayRow>
        <div className="my-2 border-t border-line" />
        <PayRow label={t('nominalToken')}>{formatRupiahTight(baseAmount)}</PayRow>
        <PayRow label={t('kodeUnik')}>+{uniqueCode}</PayRow>
        <PayRow label={t('totalTransfer')} copied={String(total)} strong>
          {formatRupiahTight(total)}
        </PayRow>
        <PayRow label={t('transferSebelum')}>{formatDate(expiresAt, lang, 'dayTime')}</PayRow>
      </PayRows>
      <HintBox tone="warning">{t('persis')}</HintBox>
      {topup.proofUrl && (
        <img
          src={topup.proofUrl}
          alt={t('bukti')}
          className="h-40 w-full rounded-control bg-surface-sunken object-contain"
        />
      )}
      <input
        ref={picker}
        type="file"
        accept="image/*"
        hidden
        aria-label={t('unggah')}
        onChange={({ target }) => {
          const file = target.files?.[0];
          target.value = '';
          if (file) send.mutate(file);
        }}
      />
      <Button
        look={topup.proofUrl ? 'secondary' : 'primary'}
        icon="solar:camera-linear"
        busy={send.isPending}
        onClick={() => picker.current!.click()}
      >
        {t(send.isPending ? 'mengunggah' : topup.proofUrl ? 'ganti' : 'unggah')}
      </Button>
      {topup.proofUrl ? (
        <Waiting>{t('terkirim')}</Waiting>
      ) : (
        <p className="text-small text-ink-soft">{t('unggahDesc')}</p>
      )}
      <Button look="ghost" className="text-danger" busy={cancel.isPending} onClick={cancelAsked}>
        {t('batalkan')}
      </Button>
    </>
  );
}
