import { type TextDictionary, useT } from '#core/lang.tsx';
import type { DisputeStatus } from '#marketplace/disputes/disputes.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: {
    open: 'Baru',
    investigating: 'Investigasi',
    awaiting_return: 'Menunggu retur',
    return_shipped: 'Retur dikirim',
    resolved: 'Selesai',
    rejected: 'Ditolak',
  },
  en: {
    open: 'New',
    investigating: 'Investigating',
    awaiting_return: 'Awaiting return',
    return_shipped: 'Return shipped',
    resolved: 'Resolved',
    rejected: 'Rejected',
  },
} satisfies TextDictionary;

const LOOKS: Record<DisputeStatus, BadgeVariant> = {
  open: 'danger',
  investigating: 'warning',
  awaiting_return: 'warning',
  return_shipped: 'neutral',
  resolved: 'success',
  rejected: 'neutral',
};

/** One that this version doesn't know stands as it is. */
export function useDisputeStatusLabel(): (status: DisputeStatus) => string {
  return useT(TEXTS);
}

export function DisputeStatusBadge({ status }: { status: DisputeStatus }) {
  return <Badge label={useDisputeStatusLabel()(status)} variant={LOOKS[status]} />;
}
