import { useEffect, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { cari: 'Cari…', kosongkan: 'Kosongkan pilihan', tidakAda: 'Tidak ada hasil' },
  en: { cari: 'Search…', kosongkan: 'Clear selection', tidakAda: 'No results' },
} satisfies TextDictionary;

/** Thousands of rows at once would take a cheap phone seconds: the rest follows while scrolling. */
const ROWS_AT_ONCE = 100;

export interface SelectOption<Id extends string | number = string> {
  id: Id;
  name: string;
}

interface SelectOptionsProps<Id extends string | number> {
  options: SelectOption<Id>[];
  value?: Id | '' | null;
  onPick: (id: Id | '') => void;
  searchable: boolean;
  clearable: boolean;
}

/** What the open panel of a select holds. It lives only while the panel is open: each opening starts afresh. */
export function SelectOptions<Id extends string | number>({
  options,
  value,
  onPick,
  searchable,
  clearable,
}: SelectOptionsProps<Id>) {
  const t = useT(TEXTS);
  const [search, setSearch] = useState('');
  const [shown, setShown] = useState(() => options.findIndex((option) => option.id === value) + ROWS_AT_ONCE);
  const searchBox = useRef<HTMLInputElement>(null);
  const list = useRef<HTMLDivElement>(null);

  useEffect(() => {
    searchBox.current?.focus({ preventScroll: true });
    const selected = list.current?.querySelector<HTMLElement>('[aria-current]');
    if (selected) list.current!.scrollTop = selected.offsetTop - selected.offsetHeight;
  }, []);

  const wanted = search.toLowerCase();
  const passing = options.filter((option) => option.name.toLowerCase().includes(wanted));

  function showMore({ scrollTop, clientHeight, scrollHeight }: HTMLElement) {
    const isNearEnd = scrollTop + 3 * clientHeight > scrollHeight;
    if (isNearEnd && shown < passing.length) setShown(shown + ROWS_AT_ONCE);
  }

  return (
    <>
      {searchable && (
        <div className="relative border-b border-line">
          <Icon
            name="solar:magnifer-linear"
            className="pointer-events-none absolute top-3.5 left-3 size-4 text-ink-faint"
          />
          <input
            ref={searchBox}
            type="text"
            value={search}
            onChange={(event) => {
              setSearch(event.target.value);
              list.current!.scrollTop = 0;
            }}
            // Enter must not send a form around the select.
            onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
            placeholder={t('cari')}
            aria-label={t('cari')}
            autoComplete="off"
            className="h-11 w-full bg-transparent pr-3 pl-9 text-input outline-none md:text-body"
          />
        </div>
      )}
      <div
        ref={list}
        onScroll={(event) => showMore(event.currentTarget)}
        className="relative max-h-56 overflow-y-auto overscroll-contain p-1"
      >
        {clearable && <OptionRow name={t('kosongkan')} muted onPick={() => onPick('')} />}
        {passing.slice(0, shown).map((option) => (
          <OptionRow
            key={option.id}
            name={option.name}
            selected={option.id === value}
            onPick={() => onPick(option.id)}
          />
        ))}
        {passing.length === 0 && <p className="px-3 py-3 text-body text-ink-soft">{t('tidakAda')}</p>}
      </div>
    </>
  );
}

interface OptionRowProps {
  name: string;
  selected?: boolean;
  muted?: boolean;
  onPick: () => void;
}

function OptionRow({ name, selected, muted, onPick }: OptionRowProps) {
  return (
    <button
      type="button"
      aria-current={selected || undefined}
      onClick={onPick}
      className={cn(
        'flex min-h-11 w-full items-center rounded-control px-3 py-2 text-left text-body wrap-anywhere transition-colors hover:bg-surface-muted active:bg-surface-sunken',
        muted && 'text-ink-soft',
        selected && 'bg-accent-soft font-semibold text-accent hover:bg-accent-soft',
      )}
    >
      {name}
    </button>
  );
}
