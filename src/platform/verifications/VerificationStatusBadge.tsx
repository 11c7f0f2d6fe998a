import { type TextDictionary, useT } from '#core/lang.tsx';
import type { StoreVerification } from '#platform/verifications/storeVerification.ts';
import { Badge } from '#ui/Badge.tsx';

export const STATUS_TEXTS = {
  id: { pending: 'Menunggu', approved: 'Disetujui', rejected: 'Ditolak' },
  en: { pending: 'Pending', approved: 'Approved', rejected: 'Rejected' },
} satisfies TextDictionary;

const LOOKS = { pending: 'warning', approved: 'success', rejected: 'danger' } as const;

export function VerificationStatusBadge({ status }: Pick<StoreVerification, 'status'>) {
  const t = useT(STATUS_TEXTS);
  return <Badge label={t(status)} variant={LOOKS[status]} />;
}
