import { useState } from 'react';
import { useCategories } from '#catalog/useCategories.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { chosenCategories, toggleCategory } from '#pricing/categoryScope.ts';
import { SearchBox } from '#ui/lists/SearchBox.tsx';

const TEXTS = {
  id: {
    cari: 'Cari kategori…',
    memuat: 'Memuat…',
    tidakAdaHasil: 'Tidak ada hasil.',
    dipilih: '{n} kategori dipilih',
  },
  en: {
    cari: 'Search categories…',
    memuat: 'Loading…',
    tidakAdaHasil: 'No results.',
    dipilih: '{n} categories selected',
  },
} satisfies TextDictionary;

interface CategoryChecklistProps {
  /** With the sub-categories of each chosen category. */
  ids: readonly string[];
  onChange: (ids: string[]) => void;
}

/** The store's top-level categories to tick. */
export function CategoryChecklist({ ids, onChange }: CategoryChecklistProps) {
  const t = useT(TEXTS);
  const { categories, isLoading } = useCategories();
  const [search, setSearch] = useState('');
  const wanted = search.trim().toLowerCase();
  const offered = categories.filter(({ name, parentId }) => !parentId && name.toLowerCase().includes(wanted));
  const count = chosenCategories(ids, categories).length;

  return (
    <div className="flex flex-col gap-2">
      <SearchBox value={search} onChange={setSearch} placeholder={t('cari')} />
      <div className="h-56 overflow-y-auto overscroll-contain rounded-control border border-line">
        {offered.length === 0 && (
          <p className="px-4 py-6 text-center text-small text-ink-soft">
            {t(isLoading ? 'memuat' : 'tidakAdaHasil')}
          </p>
        )}
        {offered.map(({ id, name }) => (
          <label
            key={id}
            className="flex min-h-11 cursor-pointer items-center gap-3 px-3 py-2 text-body hover:bg-surface-muted"
          >
            <input
              type="checkbox"
              checked={ids.includes(id)}
              onChange={() => onChange(toggleCategory(ids, id, categories))}
              className="size-4.5 accent-accent"
            />
            {name}
          </label>
        ))}
      </div>
      <p className="min-h-4.5 text-small text-ink-soft">{count > 0 && t('dipilih', { n: count })}</p>
    </div>
  );
}
