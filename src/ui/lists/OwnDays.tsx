import { useState } from 'react';
import type { Period } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { DateField } from '#ui/fields/DateField.tsx';

const TEXTS = {
  id: { dari: 'Dari', sampai: 'Sampai', terapkan: 'Terapkan' },
  en: { dari: 'From', sampai: 'To', terapkan: 'Apply' },
} satisfies TextDictionary;

interface OwnDaysProps {
  value: Period;
  /** One of the two days is enough. */
  mayBeOpen?: boolean;
  onApply: (days: { from: string; to: string }) => void;
}

/** The range of one's own in a period filter. */
export function OwnDays({ value, mayBeOpen, onApply }: OwnDaysProps) {
  const t = useT(TEXTS);
  const [from, setFrom] = useState(value.from);
  const [to, setTo] = useState(value.to);
  const isApplied = value.preset === 'custom' && from === value.from && to === value.to;

  return (
    <div className="flex flex-wrap items-center gap-2">
      <DateField
        value={from}
        onChange={setFrom}
        placeholder={t('dari')}
        aria-label={t('dari')}
        className="min-w-0 flex-1 md:w-36 md:flex-none"
      />
      <span aria-hidden className="text-ink-faint">
        –
      </span>
      <DateField
        value={to}
        onChange={setTo}
        placeholder={t('sampai')}
        aria-label={t('sampai')}
        className="min-w-0 flex-1 md:w-36 md:flex-none"
      />
      <Button
        className="w-full md:w-auto"
        disabled={isApplied || (!mayBeOpen && !(from && to))}
        // Picked the wrong way round they would find nothing.
        onClick={() => onApply(to && from > to ? { from: to, to: from } : { from, to })}
      >
        {t('terapkan')}
      </Button>
    </div>
  );
}
