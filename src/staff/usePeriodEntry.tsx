import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useToday } from '#core/today.ts';
import { DateField } from '#ui/fields/DateField.tsx';
import { FormField } from '#ui/fields/FormField.tsx';

const TEXTS = {
  id: { dari: 'Dari Tanggal', sampai: 'Sampai Tanggal' },
  en: { dari: 'From Date', sampai: 'To Date' },
} satisfies TextDictionary;

/** The days that are worked out: this month's until today, unless others are entered. */
export function usePeriodEntry() {
  const t = useT(TEXTS);
  const today = useToday();
  const [periodEnd = today, setEnd] = useState<string>();
  const [periodStart = `${today.slice(0, 8)}01`, setStart] = useState<string>();
  return {
    period: { periodStart, periodEnd },
    fields: (
      <div className="grid grid-cols-2 gap-3">
        <FormField label={t('dari')}>
          <DateField value={periodStart} onChange={setStart} allowClear={false} />
        </FormField>
        <FormField label={t('sampai')}>
          <DateField value={periodEnd} onChange={setEnd} allowClear={false} />
        </FormField>
      </div>
    ),
  };
}
