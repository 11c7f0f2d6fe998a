import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    completed: 'Selesai',
    selesai: 'Selesai',
    voided: 'Batal',
    batal: 'Batal',
    refunded: 'Refund',
    menunggu_bayar: 'Menunggu bayar',
    menunggu_konfirmasi: 'Menunggu konfirmasi',
    dikonfirmasi: 'Dikonfirmasi',
    diproses: 'Diproses',
    dikirim: 'Dikirim',
  },
  en: {
    completed: 'Completed',
    selesai: 'Completed',
    voided: 'Voided',
    batal: 'Voided',
    refunded: 'Refunded',
    menunggu_bayar: 'Awaiting payment',
    menunggu_konfirmasi: 'Awaiting confirmation',
    dikonfirmasi: 'Confirmed',
    diproses: 'Processing',
    dikirim: 'Shipped',
  },
} satisfies TextDictionary;

const LOOKS: Record<keyof typeof TEXTS.id, BadgeVariant> = {
  completed: 'success',
  selesai: 'success',
  voided: 'danger',
  batal: 'danger',
  refunded: 'orange',
  menunggu_bayar: 'warning',
  menunggu_konfirmasi: 'warning',
  dikonfirmasi: 'info',
  diproses: 'info',
  dikirim: 'info',
};

const isKnown = (status: string): status is keyof typeof LOOKS => Object.hasOwn(LOOKS, status);

export function OrderStatusBadge({ status }: { status: string }) {
  const t = useT(TEXTS);
  if (!isKnown(status)) return <Badge label={status} />;
  return <Badge label={t(status)} variant={LOOKS[status]} />;
}
