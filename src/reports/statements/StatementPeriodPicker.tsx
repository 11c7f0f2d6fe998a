import { formatDate } from '#core/dates.ts';
import { useLang, useT } from '#core/lang.tsx';
import { useToday } from '#core/today.ts';
import type { StatementMonth } from '#reports/statements/statements.ts';
import { STATEMENT_TEXTS } from '#reports/statements/statementTexts.ts';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';

const MONTHS = Array.from({ length: 12 }, (_, month) => String(month + 1));
/** No store is older. */
const FIRST_YEAR = 2024;

interface StatementPeriodPickerProps {
  period: StatementMonth;
  onChange: (period: StatementMonth) => void;
}

export function StatementPeriodPicker({ period, onChange }: StatementPeriodPickerProps) {
  const t = useT(STATEMENT_TEXTS);
  const { lang } = useLang();
  const thisYear = Number(useToday().slice(0, 4));
  const { month, year } = period;
  const years = Array.from({ length: Math.max(1, thisYear - FIRST_YEAR + 1) }, (_, index) =>
    String(thisYear - index),
  );

  return (
    <div className="flex gap-2">
      <SearchableSelect
        options={MONTHS.map((id) => ({
          id,
          name: formatDate(`${year}-${id.padStart(2, '0')}-01`, lang, 'monthName'),
        }))}
        value={month}
        onChange={(chosen) => onChange({ month: chosen, year })}
        placeholder={t('bulan')}
        searchable={false}
        className="min-w-0 flex-1 md:w-44 md:flex-none"
      />
      <SearchableSelect
        options={years.map((id) => ({ id, name: id }))}
        value={year}
        onChange={(chosen) => onChange({ month, year: chosen })}
        placeholder={t('tahun')}
        searchable={false}
        className="w-28"
      />
    </div>
  );
}
