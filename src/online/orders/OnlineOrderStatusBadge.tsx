import { type TextDictionary, useT } from '#core/lang.tsx';
import type { OnlineOrderStatus } from '#online/onlineOrders.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    menunggu_bayar: 'Menunggu Bayar',
    menunggu_konfirmasi: 'Menunggu Konfirmasi',
    dikonfirmasi: 'COD',
    diproses: 'Diproses',
    dikirim: 'Dikirim',
    selesai: 'Selesai',
    batal: 'Dibatalkan',
    refunded: 'Refund',
  },
  en: {
    menunggu_bayar: 'Awaiting Payment',
    menunggu_konfirmasi: 'Awaiting Confirmation',
    diproses: 'Processing',
    dikirim: 'Shipped',
    selesai: 'Completed',
    batal: 'Cancelled',
    refunded: 'Refunded',
  },
} satisfies TextDictionary;

const LOOKS: Record<OnlineOrderStatus, BadgeVariant> = {
  menunggu_bayar: 'warning',
  menunggu_konfirmasi: 'orange',
  dikonfirmasi: 'info',
  diproses: 'info',
  dikirim: 'purple',
  selesai: 'success',
  batal: 'neutral',
  refunded: 'danger',
};

/** How far an order of the online shop has come, in the words of those who pack it. */
export function OnlineOrderStatusBadge({ status }: { status: OnlineOrderStatus }) {
  const t = useT(TEXTS);
  // One that this version doesn't know stands as it is.
  return <Badge label={t(status)} variant={LOOKS[status]} />;
}
