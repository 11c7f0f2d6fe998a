import { useEffect } from 'react';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { ServiceCreditTopup } from '#ppob/serviceCredit.ts';
import { MANUAL_CHECK_MS, useTopupState } from '#ppob/useTopupState.ts';
import { Button } from '#ui/Button.tsx';

const TEXTS = {
  id: {
    belumSelesai: 'Top up {n} belum selesai',
    tidakBerhasil: 'Top up {n} tidak berhasil',
    lanjutkan: 'Lanjutkan',
    lihat: 'Lihat',
  },
  en: {
    belumSelesai: 'Top up of {n} is not finished',
    tidakBerhasil: "Top up of {n} didn't succeed",
    lanjutkan: 'Continue',
    lihat: 'View',
  },
} satisfies TextDictionary;

interface OpenTopupProps {
  topup: ServiceCreditTopup;
  onContinue: () => void;
  onDone: () => void;
}

/** A purchase of tokens that was begun earlier. */
export function OpenTopup({ topup, onContinue, onDone }: OpenTopupProps) {
  const t = useT(TEXTS);
  const { status } = useTopupState(topup, MANUAL_CHECK_MS);
  const isDone = status === 'done';
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => {
    if (isDone) onDone();
  }, [isDone]);

  if (isDone) return null;
  const hasFailed = status === 'failed';
  const total = formatRupiahTight(topup.paymentData?.total ?? topup.amount);
  return (
    <div className="flex items-center gap-3 rounded-control bg-warning-soft py-1 pr-1 pl-3">
      <p className="numeric flex-1 text-small text-warning">
        {t(hasFailed ? 'tidakBerhasil' : 'belumSelesai', { n: total })}
      </p>
      <Button onClick={onContinue}>{t(hasFailed ? 'lihat' : 'lanjutkan')}</Button>
    </div>
  );
}
