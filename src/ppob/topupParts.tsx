import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { ServiceCreditTopup } from '#ppob/serviceCredit.ts';
import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    salin: 'Salin',
    nomorDisalin: 'Nomor disalin',
    tokenMasuk: 'Token masuk {n}',
    tokenSekarang: 'Token sekarang {n}',
    selesai: 'Selesai',
    cobaLagi: 'Coba lagi',
  },
  en: {
    salin: 'Copy',
    nomorDisalin: 'Number copied',
    tokenMasuk: '{n} of token received',
    tokenSekarang: 'Token balance is now {n}',
    selesai: 'Done',
    cobaLagi: 'Try again',
  },
} satisfies TextDictionary;

export interface TopupTabProps {
  amount: number;
  isAmountValid: boolean;
  topup: ServiceCreditTopup | undefined;
  /** A new purchase; none leads back to the choice. */
  onTopup: (topup: ServiceCreditTopup | undefined) => void;
  onClose: () => void;
}

interface PayRowProps {
  label: string;
  children: ReactNode;
  /** What a press on "copy" puts on the clipboard. */
  copied?: string;
  /** The one amount that counts. */
  strong?: boolean;
}

/** One line of what the store has to pay, and where. */
export function PayRow({ label, children, copied, strong }: PayRowProps) {
  const t = useT(TEXTS);

  return (
    <div className="flex min-h-9 items-center gap-3">
      <dt className="min-w-0 flex-1 text-small text-ink-soft">{label}</dt>
      <dd className={cn('numeric text-right font-semibold', strong && 'text-title')}>{children}</dd>
      {copied && (
        <Button
          small
          onClick={() => void copyText(copied, t('nomorDisalin'))}
          aria-label={`${t('salin')}: ${label}`}
        >
          {t('salin')}
        </Button>
      )}
    </div>
  );
}

export function PayRows({ children }: { children: ReactNode }) {
  return <dl className="rounded-card border border-line px-4 py-2">{children}</dl>;
}

/** Says that the screen goes on by itself. */
export function Waiting({ children }: { children: ReactNode }) {
  return (
    <p role="status" className="flex items-start gap-2 text-small text-ink-soft">
      <span aria-hidden className="mt-1 size-2.5 shrink-0 animate-pulse rounded-full bg-accent" />
      {children}
    </p>
  );
}

interface TopupArrivedProps {
  amount: number;
  balance: number | undefined;
  onClose: () => void;
}

export function TopupArrived({ amount, balance = 0, onClose }: TopupArrivedProps) {
  const t = useT(TEXTS);
  return (
    <div role="status" className="flex flex-col items-center gap-1 py-4 text-center">
      <Icon name="solar:check-circle-bold" className="mb-2 size-14 text-success" />
      <p className="numeric text-title">{t('tokenMasuk', { n: formatRupiahTight(amount) })}</p>
      <p className="numeric text-ink-soft">{t('tokenSekarang', { n: formatRupiahTight(balance) })}</p>
      <Button look="primary" className="mt-4 w-full" onClick={onClose}>
        {t('selesai')}
      </Button>
    </div>
  );
}

interface TopupFailedProps {
  title: string;
  children?: ReactNode;
  onRetry: () => void;
}

export function TopupFailed({ title, children, onRetry }: TopupFailedProps) {
  const t = useT(TEXTS);
  return (
    <div role="alert" className="flex flex-col gap-1 py-4 text-center">
      <p className="font-semibold text-danger">{title}</p>
      {children && <p className="text-ink-soft">{children}</p>}
      <Button look="primary" className="mt-4 w-full" onClick={onRetry}>
        {t('cobaLagi')}
      </Button>
    </div>
  );
}
