import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { StoreSearch } from '#platform/stores/StoreSearch.tsx';
import { ChosenChips } from '#ui/fields/ChosenChips.tsx';

interface AnnouncementStoresProps {
  stores: PlatformStore[];
  onChange: (stores: PlatformStore[]) => void;
}

/** The stores that an announcement is for, found one after the other. */
export function AnnouncementStores({ stores, onChange }: AnnouncementStoresProps) {
  return (
    <div className="flex flex-col gap-2">
      <StoreSearch
        onChoose={(store) => store && onChange([...stores.filter(({ id }) => id !== store.id), store])}
      />
      <ChosenChips chosen={stores} onRemove={(id) => onChange(stores.filter((store) => store.id !== id))} />
    </div>
  );
}
