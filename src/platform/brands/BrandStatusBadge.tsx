import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const STATES: Record<string, [label: string, variant: BadgeVariant]> = {
  active: ['Aktif', 'success'],
  inactive: ['Nonaktif', 'neutral'],
  pending_review: ['Menunggu review', 'warning'],
  rejected: ['Ditolak', 'neutral'],
  closed: ['Ditutup', 'neutral'],
};

export function BrandStatusBadge({ status }: { status: string }) {
  const [label, variant] = STATES[status] ?? [status, 'neutral'];
  return <Badge label={label} variant={variant} />;
}
