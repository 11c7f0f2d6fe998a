import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    st_open: 'Baru',
    st_investigating: 'Investigasi',
    st_awaiting_return: 'Menunggu retur',
    st_return_shipped: 'Retur dikirim',
    st_resolved: 'Selesai',
    st_rejected: 'Ditolak',
  },
  en: {
    st_open: 'New',
    st_investigating: 'Investigating',
    st_awaiting_return: 'Awaiting return',
    st_return_shipped: 'Return shipped',
    st_resolved: 'Resolved',
    st_rejected: 'Rejected',
  },
} satisfies TextDictionary;

const LOOKS: Record<string, BadgeVariant> = {
  open: 'danger',
  investigating: 'warning',
  awaiting_return: 'warning',
  return_shipped: 'neutral',
  resolved: 'success',
  rejected: 'neutral',
};

export function useDisputeStatusLabel(): (status: string) => string {
  const t = useT(TEXTS);
  return (status) => (Object.hasOwn(LOOKS, status) ? t(`st_${status}`) : status);
}

export function DisputeStatusBadge({ status }: { status: string }) {
  return <Badge label={useDisputeStatusLabel()(status)} variant={LOOKS[status]} />;
}
