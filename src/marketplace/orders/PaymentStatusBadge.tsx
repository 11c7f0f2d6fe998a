import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PaymentStatus } from '#marketplace/orders/orderGroups.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    unpaid: 'Belum Bayar',
    pending_confirmation: 'Menunggu Konfirmasi',
    paid: 'Lunas',
    failed: 'Gagal',
  },
  en: {
    unpaid: 'Unpaid',
    pending_confirmation: 'Awaiting Confirmation',
    paid: 'Paid',
    failed: 'Failed',
  },
} satisfies TextDictionary;

const LOOKS: Record<PaymentStatus, BadgeVariant> = {
  unpaid: 'warning',
  pending_confirmation: 'info',
  paid: 'success',
  failed: 'danger',
};

/** In the order in which a filter offers them. */
export const PAYMENT_STATUSES = Object.keys(LOOKS) as PaymentStatus[];

/** One that this version doesn't know stands as it is. */
export function usePaymentStatusLabel(): (status: PaymentStatus) => string {
  return useT(TEXTS);
}

export function PaymentStatusBadge({ status }: { status: PaymentStatus }) {
  return <Badge label={usePaymentStatusLabel()(status)} variant={LOOKS[status]} />;
}
