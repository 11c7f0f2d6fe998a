import { type TextDictionary, useT } from '#core/lang.tsx';
import { DateField } from '#ui/fields/DateField.tsx';
import { FormField } from '#ui/fields/FormField.tsx';

const TEXTS = {
  id: { terbalik: 'Tanggal selesai lebih awal dari tanggal mulai.' },
  en: { terbalik: 'The end date is before the start date.' },
} satisfies TextDictionary;

interface PeriodFieldsProps {
  startLabel: string;
  endLabel: string;
  /** "YYYY-MM-DD", or empty for an open end. */
  start: string;
  end: string;
  onChange: (changed: { start: string } | { end: string }) => void;
}

/** The first and the last day of something. */
export function PeriodFields({ startLabel, endLabel, start, end, onChange }: PeriodFieldsProps) {
  const t = useT(TEXTS);
  const isReversed = start !== '' && end !== '' && end < start;
  return (
    <div className="grid gap-4 md:grid-cols-2">
      <FormField label={startLabel}>
        <DateField value={start} onChange={(day) => onChange({ start: day })} />
      </FormField>
      <FormField label={endLabel} error={isReversed ? t('terbalik') : undefined}>
        <DateField value={end} onChange={(day) => onChange({ end: day })} />
      </FormField>
    </div>
  );
}
