import type { UseQueryResult } from '@tanstack/react-query';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type Lang, type TextDictionary, translate, useLang, useT } from '#core/lang.tsx';
import type { ServiceCredit } from '#ppob/serviceCredit.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    memuat: 'Memuat…',
    belumAda: 'Belum ada transaksi.',
    gagalMemuat: 'Gagal memuat riwayat token',
    menungguBayar: 'menunggu bayar',
    gagal: 'gagal',
    cat_topup: 'Top Up',
    cat_wa_otp: 'OTP Daftar (WA)',
    cat_wa_reset: 'Reset Password (WA)',
    cat_wa_invoice: 'Invoice (WA)',
    cat_adjustment: 'Penyesuaian',
    cat_refund: 'Refund',
    cat_ppob: 'Beli PPOB',
    cat_ppob_refund: 'Refund PPOB',
  },
  en: {
    memuat: 'Loading…',
    belumAda: 'No transactions yet.',
    gagalMemuat: 'Failed to load the token history',
    menungguBayar: 'awaiting payment',
    gagal: 'failed',
    cat_wa_otp: 'Sign-up OTP (WA)',
    cat_adjustment: 'Adjustment',
    cat_ppob: 'PPOB purchase',
    cat_ppob_refund: 'PPOB refund',
  },
} satisfies TextDictionary;

interface ServiceCreditHistoryProps {
  credit: UseQueryResult<Pick<ServiceCredit, 'transactions'>>;
  /** Only so many of the latest; all without it. */
  limit?: number;
  /** The language of the categories, where it isn't the user's. */
  categoriesIn?: Lang;
}

/** What moved the store's tokens, newest first. */
export function ServiceCreditHistory({ credit, limit, categoriesIn }: ServiceCreditHistoryProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const failureText = useFailureText();
  if (!credit.data) {
    if (credit.isLoading) return <p className="text-small text-ink-soft">{t('memuat')}</p>;
    const message = failureText(credit.error, t('gagalMemuat'));
    return <ErrorState message={message} onRetry={() => void credit.refetch()} />;
  }
  const { transactions = [] } = credit.data;
  if (transactions.length === 0) return <p className="text-small text-ink-soft">{t('belumAda')}</p>;
  return (
    <ul>
      {transactions
        .slice(0, limit || undefined)
        .map(({ id, category, type, status, amount, note, createdAt }) => (
          <li key={id} className="flex items-center gap-3 border-t border-line py-2.5 first:border-t-0">
            <span className="min-w-0 flex-1">
              <span className="block text-body font-medium">
                {translate(TEXTS, categoriesIn ?? lang, `cat_${category}`).replace('cat_', '')}
                {status === 'pending' && <span className="text-warning"> ({t('menungguBayar')})</span>}
                {status === 'failed' && <span className="text-ink-soft"> ({t('gagal')})</span>}
              </span>
              <span className="numeric block text-caption break-words text-ink-soft">
                {new Date(createdAt).toLocaleString('id-ID')}
                {note && ` · ${note}`}
              </span>
            </span>
            <span
              className={cn(
                'numeric shrink-0 text-body font-semibold',
                status !== 'done' ? 'text-ink-soft' : type === 'in' ? 'text-success' : 'text-danger',
                status === 'failed' && 'line-through',
              )}
            >
              {type === 'in' ? '+' : '−'}
              {formatRupiahTight(Number(amount))}
            </span>
          </li>
        ))}
    </ul>
  );
}
