import { type TextDictionary, useT } from '#core/lang.tsx';
import { platformApi } from '#platform/platform.ts';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { RecordSearch } from '#ui/lists/RecordSearch.tsx';

const TEXTS = {
  id: {
    cari: 'Cari nama toko...',
    tidakAda: 'Tidak ada toko ditemukan',
    aktif: 'Aktif',
    nonaktif: 'Nonaktif',
  },
  en: {
    cari: 'Search store name...',
    tidakAda: 'No stores found',
    aktif: 'Active',
    nonaktif: 'Inactive',
  },
} satisfies TextDictionary;

export interface StoreSearchProps {
  /** As in `RecordSearch`. */
  fewestLetters?: number;
  placeholder?: string;
  /** So many are found at once. */
  most?: number;
  /** What tells a store from its namesakes: its address on the web unless given, and whether it is active. */
  details?: (store: PlatformStore) => string;
  /** Gets nothing once the field was emptied. */
  onChoose: (store: PlatformStore | undefined) => void;
}

/** Finds one of the platform's stores by a part of its name. */
export function StoreSearch({
  fewestLetters = 2,
  placeholder,
  most = 10,
  details,
  onChoose,
}: StoreSearchProps) {
  const t = useT(TEXTS);
  return (
    <RecordSearch
      placeholder={placeholder ?? t('cari')}
      queryKey={['platform-stores-picker', most]}
      find={async (search) => (await platformApi.listStores({ search, pageSize: most })).data}
      nameOf={({ name }) => name}
      details={details ?? (({ slug, isActive }) => `${slug} · ${t(isActive ? 'aktif' : 'nonaktif')}`)}
      nothingFound={t('tidakAda')}
      fewestLetters={fewestLetters}
      onChoose={onChoose}
    />
  );
}
