import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PawnStatus } from '#pawn/pawnTickets.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { active: 'Aktif', redeemed: 'Ditebus', forfeited: 'Hangus' },
  en: { active: 'Active', redeemed: 'Redeemed', forfeited: 'Forfeited' },
} satisfies TextDictionary;

const VARIANTS = { active: 'info', redeemed: 'success', forfeited: 'neutral' } as const;

export function PawnStatusBadge({ status }: { status: PawnStatus }) {
  const t = useT(TEXTS);
  const known = Object.hasOwn(VARIANTS, status) ? status : 'forfeited';
  return <Badge label={t(known)} variant={VARIANTS[known]} />;
}
