import { useState } from 'react';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { StoreSearch } from '#platform/stores/StoreSearch.tsx';
import { ChosenChips } from '#ui/fields/ChosenChips.tsx';

interface AnnouncementStoresProps {
  stores: PlatformStore[];
  onChange: (stores: PlatformStore[]) => void;
}

/** The stores that an announcement is for, found one after the other. */
export function AnnouncementStores({ stores, onChange }: AnnouncementStoresProps) {
  const [found, setFound] = useState(0);
  function add(store: PlatformStore | undefined) {
    if (!store) return;
    onChange([...stores.filter(({ id }) => id !== store.id), store]);
    setFound(found + 1);
  }
  return (
    <div className="flex flex-col gap-2">
      {/* Empty again for the next one. */}
      <StoreSearch key={found} onChoose={add} />
      <ChosenChips chosen={stores} onRemove={(id) => onChange(stores.filter((store) => store.id !== id))} />
    </div>
  );
}
