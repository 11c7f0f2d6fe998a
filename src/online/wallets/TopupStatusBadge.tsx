import { type TextDictionary, useT } from '#core/lang.tsx';
import type { WalletTopupStatus } from '#online/wallets/topups.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { menunggu: 'Menunggu', dikonfirmasi: 'Dikonfirmasi', ditolak: 'Ditolak' },
  en: { menunggu: 'Pending', dikonfirmasi: 'Confirmed', ditolak: 'Rejected' },
} satisfies TextDictionary;

const LOOKS: Record<WalletTopupStatus, BadgeVariant> = {
  menunggu: 'warning',
  dikonfirmasi: 'success',
  ditolak: 'danger',
};

export function TopupStatusBadge({ status }: { status: WalletTopupStatus }) {
  const t = useT(TEXTS);
  // One that this version doesn't know stands as it is.
  return <Badge label={t(status)} variant={LOOKS[status]} />;
}
