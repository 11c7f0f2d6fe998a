import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { onlineShippingApi, type ShippingDestination } from '#shipping/shipping.ts';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { useTypingPause } from '#ui/lists/useTypingPause.ts';

/** A chosen district of the national shipping network. */
export interface ChosenDestination {
  id: string;
  label: string;
}

const TEXTS = {
  id: { mencari: 'Mencari…', tidakAda: 'Tidak ada hasil', gagal: 'Pencarian gagal.', cobaLagi: 'Coba lagi' },
  en: { mencari: 'Searching…', tidakAda: 'No results', gagal: 'The search failed.', cobaLagi: 'Try again' },
} satisfies TextDictionary;

const SHORTEST_SEARCH = 2;

const joined = (parts: string[], mark: string) => parts.filter(Boolean).join(mark);

interface DestinationSearchFieldProps {
  value: ChosenDestination | null;
  /** Gets null as soon as another one is searched for. */
  onSelect: (destination: (ShippingDestination & ChosenDestination) | null) => void;
  placeholder: string;
  /** For the store's own address: a search after each pause in the typing is enough. */
  isOwn?: boolean;
}

/** Finds a district by its name. The hits stand in the page itself, where no keyboard hides them. */
export function DestinationSearchField({ value, onSelect, placeholder, isOwn }: DestinationSearchFieldProps) {
  const t = useT(TEXTS);
  const [typed, setTyped] = useState('');
  const [wanted] = useTypingPause(typed.trim(), isOwn ? 350 : 0);

  const isSearching = !value && wanted.length >= SHORTEST_SEARCH;
  const {
    data: hits = [],
    isFetching,
    isSuccess,
    isError,
    refetch,
  } = useQuery({
    queryKey: ['shipping', 'destinations', wanted, isOwn],
    queryFn: () => onlineShippingApi.searchDestination(wanted, isOwn ? 8 : 12),
    enabled: isSearching,
    retry: false,
  });

  return (
    <div>
      {/* A chosen place is replaced as a whole: its long name is no start for another search. */}
      <div onFocusCapture={(event) => value && (event.target as HTMLInputElement).select()}>
        <SearchBox
          value={value?.label ?? typed}
          onChange={(text) => {
            setTyped(text);
            if (value) onSelect(null);
          }}
          placeholder={placeholder}
        />
      </div>
      {isSearching && hits.length === 0 && (isFetching || isSuccess) && (
        <FieldNote>{t(isFetching ? 'mencari' : 'tidakAda')}</FieldNote>
      )}
      {isSearching && isError && !isFetching && (
        <p role="alert" className="flex items-center text-caption text-danger">
          {t('gagal')}
          <button type="button" onClick={() => void refetch()} className="h-11 px-2 font-semibold underline">
            {t('cobaLagi')}
          </button>
        </p>
      )}
      {isSearching && hits.length > 0 && (
        <ul className="mt-1 max-h-60 overflow-y-auto overscroll-contain rounded-control border border-line p-1">
          {hits.map((hit) => (
            <li key={hit.id}>
              <button
                type="button"
                onClick={() => {
                  setTyped('');
                  onSelect({ ...hit, id: String(hit.id) });
                }}
                className="min-h-12 w-full rounded-control px-3 py-1.5 text-left hover:bg-surface-muted"
              >
                <span className="block text-body font-medium">
                  {isOwn ? hit.districtName || hit.cityName : joined([hit.districtName, hit.cityName], ', ')}
                </span>
                <span className={cn('numeric block text-small text-ink-soft', isOwn && 'truncate')}>
                  {/* A district's villages have names of their own, and often one postcode. */}
                  {isOwn ? hit.label : joined([hit.subdistrictName, hit.provinceName, hit.zipCode], ' · ')}
                </span>
              </button>
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
