import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatDate } from '#core/dates.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { DayNumber } from '#kitchen/schedule/DayNumber.tsx';
import { PlanChip } from '#kitchen/schedule/PlanChip.tsx';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { tambahCell: 'Tambah', tambahPada: 'Tambah jadwal {day}', lainnya: 'Semua jadwal {day}' },
  en: { tambahCell: 'Add', tambahPada: 'Add schedule {day}', lainnya: 'All schedules {day}' },
} satisfies TextDictionary;

const MOST_SHOWN = 3;

interface DayCellProps {
  day: string;
  isToday: boolean;
  plans: SppgPlan[];
  onAdd: (day: string) => void;
  onEdit: (plan: SppgPlan) => void;
  onDay: (day: string) => void;
  /** A plan is being dragged; undefined once it was let go. */
  onDrag: (plan: SppgPlan | undefined) => void;
  onDrop: (day: string) => void;
}

/** A day of the calendar on a wide screen, where plans are dragged to other days. */
export function DayCell({ day, isToday, plans, onAdd, onEdit, onDay, onDrag, onDrop }: DayCellProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const [isTarget, setTarget] = useState(false);
  const date = formatDate(day, lang, 'dayMonth');
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: its controls are the buttons inside; the form moves a plan as well
    <div
      // Also takes what is no plan, which the browser would open in place of the app.
      onDragOver={(event) => {
        event.preventDefault();
        setTarget(true);
      }}
      onDragLeave={() => setTarget(false)}
      onDrop={(event) => {
        event.preventDefault();
        setTarget(false);
        onDrop(day);
      }}
      className={cn(
        'relative flex min-h-32 min-w-0 flex-col gap-1 bg-surface p-1.5',
        isTarget && 'bg-accent-soft outline-2 -outline-offset-2 outline-accent',
      )}
    >
      <button
        type="button"
        aria-label={t('tambahPada', { day: date })}
        onClick={() => onAdd(day)}
        className="absolute inset-0 flex items-end px-2 py-1 text-caption font-semibold text-ink-faint hover:text-accent"
      >
        <span className="flex items-center gap-1">
          <Icon name="solar:add-circle-linear" className="size-4" />
          {t('tambahCell')}
        </span>
      </button>
      <DayNumber day={day} isToday={isToday} />
      {plans.slice(0, MOST_SHOWN).map((plan) => (
        <PlanChip
          key={plan.id}
          plan={plan}
          onPress={() => onEdit(plan)}
          draggable
          onDragStart={(event) => {
            event.dataTransfer.effectAllowed = 'move';
            event.dataTransfer.setData('text/plain', plan.id);
            onDrag(plan);
          }}
          onDragEnd={() => onDrag(undefined)}
        />
      ))}
      {plans.length > MOST_SHOWN && (
        <button
          type="button"
          aria-label={t('lainnya', { day: date })}
          onClick={() => onDay(day)}
          className="numeric relative min-h-7 rounded-control px-2 text-left text-small font-semibold text-accent hover:bg-accent-soft"
        >
          +{plans.length - MOST_SHOWN}
        </button>
      )}
      {/* Room for the add button under full days. */}
      <div className="min-h-5" />
    </div>
  );
}
