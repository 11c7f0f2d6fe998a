import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { storeCouriersApi } from '#shipping/storeCouriers.ts';
import { ChosenChips } from '#ui/fields/ChosenChips.tsx';
import { withTags } from '#ui/fields/TagInput.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';

const TEXTS = {
  id: { cariTambahKota: 'Cari & tambah kota…' },
  en: { cariTambahKota: 'Search & add a city…' },
} satisfies TextDictionary;

const SHORTEST_SEARCH = 2;

interface CityPickerProps {
  cities: string[];
  onChange: (cities: string[]) => void;
}

/** The cities that a courier serves. */
export function CityPicker({ cities, onChange }: CityPickerProps) {
  const t = useT(TEXTS);
  const [typed, setTyped] = useState('');
  const wanted = typed.trim();
  const search = useQuery({
    queryKey: ['courier-cities', wanted],
    queryFn: () => storeCouriersApi.searchCities(wanted),
    enabled: wanted.length >= SHORTEST_SEARCH,
    retry: false,
  });
  return (
    <div className="flex flex-col gap-2">
      <SearchBox value={typed} onChange={setTyped} placeholder={t('cariTambahKota')} />
      {search.data && search.data.length > 0 && (
        <ul className="max-h-48 overflow-y-auto overscroll-contain rounded-control border border-line p-1">
          {search.data.map((city) => (
            <li key={city}>
              <button
                type="button"
                onClick={() => {
                  onChange(withTags(cities, [city]));
                  setTyped('');
                }}
                className="min-h-11 w-full rounded-control px-3 py-2 text-left text-body hover:bg-surface-muted"
              >
                {city}
              </button>
            </li>
          ))}
        </ul>
      )}
      <ChosenChips
        chosen={cities.map((city) => ({ id: city, name: city }))}
        onRemove={(city) => onChange(cities.filter((one) => one !== city))}
      />
    </div>
  );
}
