import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { menunggu: 'Menunggu', dikonfirmasi: 'Dikonfirmasi', ditolak: 'Ditolak' },
  en: { menunggu: 'Pending', dikonfirmasi: 'Confirmed', ditolak: 'Rejected' },
} satisfies TextDictionary;

const LOOKS: Record<keyof typeof TEXTS.id, BadgeVariant> = {
  menunggu: 'warning',
  dikonfirmasi: 'success',
  ditolak: 'danger',
};

const isKnown = (status: string): status is keyof typeof LOOKS => Object.hasOwn(LOOKS, status);

export function TopupStatusBadge({ status }: { status: string }) {
  const t = useT(TEXTS);
  if (!isKnown(status)) return <Badge label={status} />;
  return <Badge label={t(status)} variant={LOOKS[status]} />;
}
