import { type KeyboardEvent, memo } from 'react';
import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { OpnameLine } from '#inventory/stockTakes/counting.ts';
import { useCountField } from '#inventory/stockTakes/useCountField.ts';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    hasil: 'Hasil Hitung: {name}',
    sistem: 'Sistem: {n}',
    sesuai: 'Sesuai',
    produk: 'Produk',
    stokSistem: 'Stok Sistem',
    hasilHitung: 'Hasil Hitung',
    selisih: 'Selisih',
  },
  en: {
    hasil: 'Count: {name}',
    sistem: 'System: {n}',
    sesuai: 'Matches',
    produk: 'Product',
    stokSistem: 'System Stock',
    hasilHitung: 'Count',
    selisih: 'Variance',
  },
} satisfies TextDictionary;

/** On wide screens the parts of a line stand under heads. */
const COLUMNS = 'xl:grid xl:grid-cols-[minmax(0,1fr)_8rem_7rem_7rem] xl:gap-6';

export function CountHead() {
  const t = useT(TEXTS);
  return (
    <p
      aria-hidden
      className={cn(
        COLUMNS,
        'hidden border-b border-line px-4 py-2 text-caption font-semibold text-ink-soft uppercase',
      )}
    >
      <span>{t('produk')}</span>
      <span className="text-right">{t('stokSistem')}</span>
      <span className="text-center">{t('hasilHitung')}</span>
      <span className="text-right">{t('selisih')}</span>
    </p>
  );
}

/** Enter leads to the next count, and away from the last one: what is typed then must not join this one. */
function goOn(event: KeyboardEvent<HTMLInputElement>) {
  if (event.key !== 'Enter') return;
  const field = event.currentTarget;
  const next = field.closest('li')!.nextElementSibling?.querySelector('input');
  if (!next) return field.blur();
  next.focus();
  next.select();
}

interface CountRowProps {
  line: OpnameLine;
  count: string;
  /** From the system's stock; undefined for a line that wasn't counted. */
  difference: number | undefined;
  /** The same at each drawing, so that only the row that was counted is drawn again. */
  onCount: (line: OpnameLine, count: string) => void;
}

export const CountRow = memo(function CountRow({ line, count, difference, onCount }: CountRowProps) {
  const t = useT(TEXTS);
  const countField = useCountField(count, (typed) => onCount(line, typed));
  return (
    <li className={cn(COLUMNS, 'flex items-center gap-3 px-4 py-2')}>
      <div className="min-w-0 flex-1">
        <p className="font-medium break-words">{line.name}</p>
        <p className="text-small text-ink-soft">
          {line.category}
          <span className="xl:hidden">
            {line.category && ' · '}
            {t('sistem', { n: formatNumber(line.system) })}
          </span>
        </p>
      </div>
      <span className="numeric hidden text-right text-body xl:block">{formatNumber(line.system)}</span>
      <span className="numeric min-w-8 text-right text-body font-semibold xl:order-last">
        {difference === undefined && <span className="text-ink-faint">–</span>}
        {difference === 0 && (
          <Icon name="solar:check-circle-bold" className="ml-auto text-success" label={t('sesuai')} />
        )}
        {difference !== undefined && difference !== 0 && (
          <span className={difference > 0 ? 'text-success' : 'text-danger'}>
            {difference > 0 && '+'}
            {formatNumber(difference)}
          </span>
        )}
      </span>
      <span className="w-22 shrink-0 xl:w-full">
        <input
          inputMode="numeric"
          autoComplete="off"
          placeholder="–"
          aria-label={t('hasil', { name: line.name })}
          {...countField}
          onKeyDown={goOn}
          enterKeyHint="next"
          className={`${inputClass} numeric text-center`}
        />
      </span>
    </li>
  );
});
