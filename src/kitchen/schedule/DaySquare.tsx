import { formatDate } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { DayNumber } from '#kitchen/schedule/DayNumber.tsx';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';

const TEXTS = {
  id: { kosong: '{day}, tambah jadwal', jadwal: '{day}, {n} jadwal' },
  en: { kosong: '{day}, add schedule', jadwal: '{day}, {n} schedules' },
} satisfies TextDictionary;

interface DaySquareProps {
  day: string;
  isToday: boolean;
  plans: SppgPlan[];
  onAdd: (day: string) => void;
  onDay: (day: string) => void;
}

/** A day of the calendar on a phone or an upright tablet: how many portions are planned. A press shows of what. */
export function DaySquare({ day, isToday, plans, onAdd, onDay }: DaySquareProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const date = formatDate(day, lang, 'dayMonth');
  const portions = plans.reduce((sum, { targetPortions }) => sum + targetPortions, 0);
  return (
    <button
      type="button"
      aria-label={plans.length > 0 ? t('jadwal', { day: date, n: plans.length }) : t('kosong', { day: date })}
      onClick={() => (plans.length > 0 ? onDay(day) : onAdd(day))}
      className="flex min-h-15 min-w-0 flex-col items-center gap-0.5 bg-surface px-0.5 py-1"
    >
      <DayNumber day={day} isToday={isToday} />
      {plans.length > 0 && (
        <span className="numeric w-full rounded-control bg-accent-soft text-center text-caption font-semibold text-accent">
          {formatNumber(portions)}
        </span>
      )}
    </button>
  );
}
