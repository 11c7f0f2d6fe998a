import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { StoreSearch } from '#platform/stores/StoreSearch.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = { id: { hapus: 'Hapus {name}' }, en: { hapus: 'Remove {name}' } } satisfies TextDictionary;

interface AnnouncementStoresProps {
  stores: PlatformStore[];
  onChange: (stores: PlatformStore[]) => void;
}

/** The stores that an announcement is for, found one after the other. */
export function AnnouncementStores({ stores, onChange }: AnnouncementStoresProps) {
  const t = useT(TEXTS);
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
      <ul className="flex flex-wrap gap-2">
        {stores.map(({ id, name }) => (
          <li
            key={id}
            className="flex min-w-0 items-center rounded-full bg-accent-soft pl-4 text-small font-medium text-accent"
          >
            <span className="truncate">{name}</span>
            <button
              type="button"
              aria-label={t('hapus', { name })}
              onClick={() => onChange(stores.filter((store) => store.id !== id))}
              className="flex size-11 shrink-0 items-center justify-center"
            >
              <Icon name="solar:close-circle-linear" className="size-4" />
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
}
