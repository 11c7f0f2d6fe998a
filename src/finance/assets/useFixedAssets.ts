import { type TextDictionary, useT } from '#core/lang.tsx';
import { ASSETS_KEY, assetStats, assetsApi, type FixedAssetView } from '#finance/assets/fixedAssets.ts';
import { useRecordWrites, useWrite } from '#ui/forms/useRecordWrites.ts';
import { arrangeRows } from '#ui/lists/arrangeRows.ts';
import { commonOrder } from '#ui/lists/commonSorts.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    ditambahkan: 'Aset ditambahkan',
    diperbarui: 'Aset diperbarui',
    terjual: 'Aset ditandai terjual',
    dihapus: 'Aset dihapus',
  },
  en: {
    ditambahkan: 'Asset added',
    diperbarui: 'Asset updated',
    terjual: 'Asset marked as sold',
    dihapus: 'Asset deleted',
  },
} satisfies TextDictionary;

const searchIn = ({ name }: FixedAssetView) => name;

export function useFixedAssets() {
  const t = useT(TEXTS);
  const list = usePagedList({
    key: ASSETS_KEY,
    all: assetsApi.list,
    searchIn,
    keep: ({ cat, status }, wanted) =>
      (!wanted.cat || cat === wanted.cat) && (!wanted.status || status === wanted.status),
    order: {
      ...commonOrder,
      newest: (a, b) => b.purchaseDate.localeCompare(a.purchaseDate),
      oldest: (a, b) => a.purchaseDate.localeCompare(b.purchaseDate),
    },
    filters: { cat: '', status: '' },
  });
  const searched = arrangeRows(list.all ?? [], { searchIn }, { search: list.askedSearch, filters: {} });
  return {
    list,
    /** Over what the search has found, whatever is filtered. */
    stats: assetStats(searched),
    ...useRecordWrites({
      key: ASSETS_KEY,
      create: assetsApi.create,
      update: assetsApi.update,
      remove: assetsApi.remove,
      done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
    }),
    sellAset: useWrite(assetsApi.sell, ASSETS_KEY, { done: t('terjual') }),
  };
}
