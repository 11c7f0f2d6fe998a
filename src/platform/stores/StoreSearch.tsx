import { type TextDictionary, useT } from '#core/lang.tsx';
import { platformApi } from '#platform/platform.ts';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { RecordSearch } from '#ui/lists/RecordSearch.tsx';

const TEXTS = {
  id: { cari: 'Cari nama toko...', tidakAda: 'Tidak ada toko ditemukan' },
  en: { cari: 'Search store name...', tidakAda: 'No stores found' },
} satisfies TextDictionary;

interface StoreSearchProps {
  /** Gets nothing once the field was emptied. */
  onChoose: (store: PlatformStore | undefined) => void;
}

/** Finds one of the platform's stores by a part of its name. */
export function StoreSearch({ onChoose }: StoreSearchProps) {
  const t = useT(TEXTS);
  return (
    <RecordSearch
      placeholder={t('cari')}
      queryKey={['platform-stores-picker']}
      find={async (search) => (await platformApi.listStores({ search, pageSize: 10 })).data}
      nameOf={({ name }) => name}
      details={({ city, slug }) => city || slug}
      nothingFound={t('tidakAda')}
      fewestLetters={2}
      onChoose={onChoose}
    />
  );
}
