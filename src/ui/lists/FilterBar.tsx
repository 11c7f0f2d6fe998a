import type { ReactNode } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Choice } from '#ui/fields/ChoiceRow.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';

const TEXTS = { id: { cari: 'Cari...' }, en: { cari: 'Search...' } } satisfies TextDictionary;

interface FilterBarFilter {
  value: string;
  onChange: (value: string) => void;
  /** Names the unfiltered state, which it adds as the first option. */
  placeholder?: string;
  options: Choice[];
}

interface FilterBarProps {
  search: string;
  onSearchChange: (search: string) => void;
  searchPlaceholder?: string;
  sort: string;
  onSortChange: (sort: string) => void;
  sortOptions: Choice[];
  filters?: FilterBarFilter[];
  actions?: ReactNode;
}

const toOption = ({ value, label }: Choice) => ({ id: value, name: label });

/** A toolbar in one row: search, a select for each filter, the sort, and whatever else the screen adds. */
export function FilterBar({
  search,
  onSearchChange,
  searchPlaceholder,
  sort,
  onSortChange,
  sortOptions,
  filters = [],
  actions,
}: FilterBarProps) {
  const t = useT(TEXTS);
  const selectClass = 'min-w-35 shrink-0 md:flex-1 md:shrink';

  return (
    <div className="flex flex-col gap-3 md:flex-row md:items-center">
      <SearchBox
        value={search}
        onChange={onSearchChange}
        placeholder={searchPlaceholder ?? t('cari')}
        className="md:min-w-50 md:flex-2"
      />
      <div className="-m-1 flex [scrollbar-width:none] gap-2 overflow-x-auto p-1 md:contents">
        {filters.map((filter, index) => (
          <SearchableSelect
            key={filter.placeholder ?? index}
            className={selectClass}
            value={filter.value}
            onChange={filter.onChange}
            placeholder={filter.placeholder}
            options={[
              ...(filter.placeholder ? [{ id: '', name: filter.placeholder }] : []),
              ...filter.options.map(toOption),
            ]}
          />
        ))}
        <SearchableSelect
          className={selectClass}
          value={sort}
          onChange={onSortChange}
          options={sortOptions.map(toOption)}
        />
      </div>
      {actions}
    </div>
  );
}
