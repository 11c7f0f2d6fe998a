import { lazyPart } from '#ui/lazyPart.tsx';
import { FilterOptionGroup } from '#ui/lists/FilterOptionGroup.tsx';
import type { ListFilter } from '#ui/lists/listTypes.ts';

const SearchableSelect = lazyPart(
  async () => (await import('#ui/fields/SearchableSelect.tsx')).SearchableSelect,
  <div className="h-11" />,
);

/** From this many choices on, a filter is a select with a search box. */
const MANY = 8;

interface FilterGroupProps {
  filter: ListFilter;
  value: string;
  onChange: (value: string) => void;
}

/** What a list can be narrowed to by one of its filters. */
export function FilterGroup({ filter, value, onChange }: FilterGroupProps) {
  if (filter.options.length < MANY)
    return (
      <FilterOptionGroup label={filter.label} value={value} onChange={onChange} options={filter.options} />
    );
  return (
    <div className="px-3">
      <p className="mb-1 text-caption font-semibold text-ink-faint">{filter.label}</p>
      <SearchableSelect
        options={filter.options.map((option) => ({ id: option.value, name: option.label }))}
        value={value}
        onChange={(id) => onChange(String(id))}
      />
    </div>
  );
}
