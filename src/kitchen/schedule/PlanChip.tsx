import type { DragEvent } from 'react';
import { formatDate } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = { id: { porsi: 'porsi' }, en: { porsi: 'portions' } } satisfies TextDictionary;

interface PlanChipProps {
  plan: SppgPlan;
  onPress: () => void;
  draggable?: boolean;
  onDragStart?: (event: DragEvent) => void;
  onDragEnd?: () => void;
}

/** A planned menu, to press and to drag. */
export function PlanChip({ plan, onPress, ...dragging }: PlanChipProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const name = [plan.menu?.targetGroup, plan.menu?.name].filter(Boolean).join(' · ') || '–';
  const portions = `${formatNumber(plan.targetPortions)} ${t('porsi')}`;
  return (
    <button
      type="button"
      title={`${name} · ${portions}`}
      aria-label={`${name} · ${portions}, ${formatDate(plan.date, lang)}`}
      onClick={onPress}
      {...dragging}
      className="relative flex min-h-11 w-full items-center gap-0.5 rounded-control bg-accent-soft px-1.5 py-1 text-left text-caption hover:outline-1 hover:outline-accent"
    >
      <span className="min-w-0 flex-1">
        <span className="line-clamp-2 font-semibold break-words text-accent">{name}</span>
        <span className="numeric block truncate text-ink-soft">{portions}</span>
      </span>
      <Icon name="solar:pen-2-linear" className="size-3.5 text-accent max-xl:hidden" />
    </button>
  );
}
