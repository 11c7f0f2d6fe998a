import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    st_unpaid: 'Belum Bayar',
    st_pending_confirmation: 'Menunggu Konfirmasi',
    st_paid: 'Lunas',
    st_failed: 'Gagal',
  },
  en: {
    st_unpaid: 'Unpaid',
    st_pending_confirmation: 'Awaiting Confirmation',
    st_paid: 'Paid',
    st_failed: 'Failed',
  },
} satisfies TextDictionary;

const LOOKS: Record<string, BadgeVariant> = {
  unpaid: 'warning',
  pending_confirmation: 'info',
  paid: 'success',
  failed: 'danger',
};

/** In the order in which a filter offers them. */
export const PAYMENT_STATUSES = Object.keys(LOOKS);

export function usePaymentStatusLabel(): (status: string) => string {
  const t = useT(TEXTS);
  return (status) => (Object.hasOwn(LOOKS, status) ? t(`st_${status}`) : status);
}

export function PaymentStatusBadge({ status }: { status: string }) {
  return <Badge label={usePaymentStatusLabel()(status)} variant={LOOKS[status]} />;
}
