import { useLayoutEffect, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatDate } from '#core/dates.ts';
import { useLang } from '#core/lang.tsx';
import { monthsAround, sheetOf } from '#kitchen/schedule/calendar.ts';
import { DayCell } from '#kitchen/schedule/DayCell.tsx';
import { DaySquare } from '#kitchen/schedule/DaySquare.tsx';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';

const WEEKDAYS = {
  id: ['Min', 'Sen', 'Sel', 'Rab', 'Kam', 'Jum', 'Sab'],
  en: ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'],
};

interface ScheduleCalendarProps {
  /** The one in the middle, which the calendar opens at. */
  month: string;
  today: string;
  plans: Map<string, SppgPlan[]>;
  /** Another month was chosen, and its plans are being read. */
  isChanging: boolean;
  onAdd: (day: string) => void;
  onEdit: (plan: SppgPlan) => void;
  /** Shows all plans of a day. */
  onDay: (day: string) => void;
  onMove: (planId: string, day: string) => void;
}

/** Three months of plans, one below the other. */
export function ScheduleCalendar(props: ScheduleCalendarProps) {
  const { month, today, plans, isChanging, onAdd, onEdit, onDay, onMove } = props;
  const { lang } = useLang();
  const wide = useMinWidth('lg');
  const box = useRef<HTMLDivElement>(null);
  const [dragged, setDragged] = useState<SppgPlan>();

  useLayoutEffect(() => {
    const shown = box.current!.querySelector<HTMLElement>(`[data-month="${month}"]`)!;
    const weekdays = box.current!.firstElementChild as HTMLElement;
    box.current!.scrollTop = shown.offsetTop - weekdays.offsetHeight;
  }, [month]);

  function drop(day: string) {
    if (dragged && dragged.date.slice(0, 10) !== day) onMove(dragged.id, day);
    setDragged(undefined);
  }

  return (
    <div
      ref={box}
      aria-busy={isChanging}
      className={cn(
        'relative -mx-4 min-h-0 flex-1 overflow-y-auto overscroll-contain border-t border-line bg-surface transition-opacity md:mx-0 md:rounded-card md:border',
        isChanging && 'opacity-60 delay-200',
      )}
    >
      <div className="sticky top-0 z-10 grid grid-cols-7 border-b border-line bg-surface-muted py-2 text-center text-caption font-semibold text-ink-soft">
        {WEEKDAYS[lang].map((day) => (
          <span key={day}>{day}</span>
        ))}
      </div>
      {monthsAround(month).map((shown) => {
        const { before, days, after } = sheetOf(shown);
        return (
          <section key={shown} data-month={shown}>
            <h2
              className={cn(
                'px-3 py-2 text-body font-semibold capitalize',
                shown === month ? 'text-accent' : 'text-ink-soft',
              )}
            >
              {formatDate(shown, lang, 'month')}
              {shown === month && ' ·'}
            </h2>
            <div className="grid grid-cols-7 gap-px border-y border-line bg-line">
              {before > 0 && <div className="bg-surface-muted" style={{ gridColumn: `span ${before}` }} />}
              {days.map((day) => {
                const dayProps = { day, isToday: day === today, plans: plans.get(day) ?? [], onAdd, onDay };
                return wide ? (
                  <DayCell key={day} {...dayProps} onEdit={onEdit} onDrag={setDragged} onDrop={drop} />
                ) : (
                  <DaySquare key={day} {...dayProps} />
                );
              })}
              {after > 0 && <div className="bg-surface-muted" style={{ gridColumn: `span ${after}` }} />}
            </div>
          </section>
        );
      })}
      {/* The add button covers nothing of the last days. */}
      <div className="h-20 md:hidden" />
    </div>
  );
}
