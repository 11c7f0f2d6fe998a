import type { KeyboardEvent, ReactNode } from 'react';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CASH_DENOMINATIONS, type CashInputMode, type useCashCount } from '#staff/useCashCount.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { CardNote, FormCard } from '#ui/forms/FormCard.tsx';
import { Tabs } from '#ui/Tabs.tsx';

const TEXTS = {
  id: {
    langsung: 'Input Langsung',
    denominasi: 'Per Pecahan',
    jumlahKas: 'Jumlah Kas',
    pecahan: 'PECAHAN',
    jml: 'JML',
    subtotal: 'SUBTOTAL',
    lembar: 'Jumlah {value}',
  },
  en: {
    langsung: 'Direct Input',
    denominasi: 'By Denomination',
    jumlahKas: 'Cash Amount',
    pecahan: 'DENOMINATION',
    jml: 'QTY',
    lembar: 'Count of {value}',
  },
} satisfies TextDictionary;

interface CashCountCardProps {
  title: string;
  note: string;
  /** What the form's `problem` calls it. */
  name?: string;
  count: ReturnType<typeof useCashCount>;
  /** The amount typed as one number. */
  typed: number;
  onType: (amount: number) => void;
  totalLabel: string;
  children?: ReactNode;
}

/** Counts the cash in a drawer: as one number, or note by note. */
export function CashCountCard(props: CashCountCardProps) {
  const { title, note, name, count, typed, onType, totalLabel, children } = props;
  const t = useT(TEXTS);
  return (
    <FormCard title={title} name={name}>
      <CardNote>{note}</CardNote>
      <Tabs
        value={count.inputMode}
        onChange={count.setInputMode}
        options={(['langsung', 'denominasi'] satisfies CashInputMode[]).map((value) => ({
          value,
          label: t(value),
        }))}
      />
      {count.inputMode === 'langsung' ? (
        <FormField label={t('jumlahKas')}>
          <CurrencyInput value={typed} onChange={onType} />
        </FormField>
      ) : (
        <CountTable {...count} />
      )}
      <p className="flex justify-between gap-4 border-t border-line pt-3 text-body font-bold">
        {totalLabel}
        <span className="numeric">{formatRupiahTight(count.effectiveCash)}</span>
      </p>
      {children}
    </FormCard>
  );
}

type CountTableProps = Pick<ReturnType<typeof useCashCount>, 'denominations' | 'updateDenomination'>;

function CountTable({ denominations, updateDenomination }: CountTableProps) {
  const t = useT(TEXTS);

  /** Enter goes on counting: it must not close the shift with the notes counted so far. */
  function goOn(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    const fields = [...event.currentTarget.closest('table')!.querySelectorAll('input')];
    fields[fields.indexOf(event.currentTarget) + 1]?.focus();
  }

  return (
    <table className="numeric w-full text-body">
      <thead className="text-caption text-ink-soft">
        <tr>
          <th scope="col" className="pb-1 text-left font-semibold">
            {t('pecahan')}
          </th>
          <th scope="col" className="w-24 pb-1 font-semibold">
            {t('jml')}
          </th>
          <th scope="col" className="pb-1 text-right font-semibold">
            {t('subtotal')}
          </th>
        </tr>
      </thead>
      <tbody>
        {CASH_DENOMINATIONS.map((value) => {
          const count = denominations[value] ?? 0;
          return (
            <tr key={value}>
              <td className="py-1">{formatRupiahTight(value)}</td>
              <td className="py-1">
                <input
                  aria-label={t('lembar', { value: formatRupiahTight(value) })}
                  inputMode="numeric"
                  autoComplete="off"
                  placeholder="0"
                  value={count || ''}
                  onKeyDown={goOn}
                  onChange={(event) =>
                    updateDenomination(value, Number(event.target.value.replace(/\D/g, '').slice(0, 6)))
                  }
                  className={`${inputClass} text-center`}
                />
              </td>
              <td className="py-1 text-right">{count > 0 ? formatRupiahTight(count * value) : '–'}</td>
            </tr>
          );
        })}
      </tbody>
    </table>
  );
}
