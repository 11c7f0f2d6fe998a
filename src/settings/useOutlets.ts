import { type TextDictionary, useT } from '#core/lang.tsx';
import { type DeviceList, queuedWrites } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import { type Outlet, type OutletFields, outletsApi } from '#settings/outlets.ts';
import { commonOrder } from '#ui/commonSorts.ts';
import { usePagedList } from '#ui/usePagedList.ts';
import { useRecordWrites, useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    added: 'Outlet ditambahkan',
    updated: 'Outlet diperbarui',
    removed: 'Outlet dihapus',
    statusUpdated: 'Status outlet diperbarui',
  },
  en: {
    added: 'Outlet added',
    updated: 'Outlet updated',
    removed: 'Outlet removed',
    statusUpdated: 'Outlet status updated',
  },
} satisfies TextDictionary;

const OUTLETS_KEY = ['outlets'];

const ALL = { limit: 500 };

const OUTLETS: DeviceList<Outlet, OutletFields> = {
  entity: 'outlet',
  provisional: ({ name = '', address = '', phone = null }) => ({
    name,
    address,
    phone,
    status: 'active',
    posShippingEnabled: false,
  }),
};

/** The outlets as the screen searches, filters and pages them, and the writes; also without a network. */
export function useOutlets() {
  const t = useT(TEXTS);
  const list = usePagedList({
    key: OUTLETS_KEY,
    all: () => readList(OUTLETS, ALL, () => outletsApi.list(ALL)),
    searchIn: ({ name }: Outlet) => name,
    keep: ({ status }, wanted) => !wanted.status || status === wanted.status,
    order: commonOrder,
    filters: { status: '' },
  });
  const { create, update } = queuedWrites(OUTLETS);
  const writes = useRecordWrites({
    key: OUTLETS_KEY,
    create,
    update,
    remove: outletsApi.remove,
    done: { created: t('added'), updated: t('updated'), removed: t('removed') },
  });
  const toggleStatus = useWrite(
    ({ id, isOn }: { id: string; isOn: boolean }) => update(id, { status: isOn ? 'active' : 'inactive' }),
    OUTLETS_KEY,
    { done: t('statusUpdated') },
  );
  const toggleShipping = useWrite(
    ({ id, isOn }: { id: string; isOn: boolean }) => update(id, { posShippingEnabled: isOn }),
    OUTLETS_KEY,
    { done: t('updated') },
  );
  return { list, writes, toggleStatus, toggleShipping };
}
