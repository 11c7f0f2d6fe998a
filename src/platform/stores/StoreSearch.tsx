import { type TextDictionary, useT } from '#core/lang.tsx';
import { platformApi } from '#platform/platform.ts';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { RecordSearch } from '#ui/lists/RecordSearch.tsx';

const TEXTS = {
  id: { cari: 'Cari nama toko...', tidakAda: 'Tidak ada toko ditemukan', nonaktif: 'Nonaktif' },
  en: { cari: 'Search store name...', tidakAda: 'No stores found', nonaktif: 'Inactive' },
} satisfies TextDictionary;

export interface StoreSearchProps {
  /** As in `RecordSearch`. */
  fewestLetters?: number;
  /** Gets nothing once the field was emptied. */
  onChoose: (store: PlatformStore | undefined) => void;
}

/** Finds one of the platform's stores by a part of its name. */
export function StoreSearch({ fewestLetters = 2, onChoose }: StoreSearchProps) {
  const t = useT(TEXTS);
  return (
    <RecordSearch
      placeholder={t('cari')}
      queryKey={['platform-stores-picker']}
      find={async (search) => (await platformApi.listStores({ search, pageSize: 10 })).data}
      nameOf={({ name }) => name}
      details={({ ownerEmail, slug, isActive }) =>
        [ownerEmail || slug, !isActive && t('nonaktif')].filter(Boolean).join(' · ')
      }
      nothingFound={t('tidakAda')}
      fewestLetters={fewestLetters}
      onChoose={onChoose}
    />
  );
}
