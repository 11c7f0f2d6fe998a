import { type TextDictionary, useT } from '#core/lang.tsx';
import { type RawMaterialInput, rawMaterialsApi } from '#inventory/rawMaterials.ts';
import { RAW_STOCKS_KEY } from '#inventory/stock/stocks.ts';
import { useRecordWrites } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    ditambahkan: 'Bahan baku berhasil ditambahkan',
    diupdate: 'Bahan baku berhasil diupdate',
    dihapus: 'Bahan baku berhasil dihapus',
  },
  en: {
    ditambahkan: 'Raw material added successfully',
    diupdate: 'Raw material updated successfully',
    dihapus: 'Raw material deleted successfully',
  },
} satisfies TextDictionary;

export const MATERIALS_KEY = ['raw-materials'];

export function useMaterialWrites() {
  const t = useT(TEXTS);
  return useRecordWrites({
    key: MATERIALS_KEY,
    create: (body: Partial<RawMaterialInput>) => rawMaterialsApi.create(body as RawMaterialInput),
    update: ({ id, body }) => rawMaterialsApi.update(id, body),
    remove: rawMaterialsApi.remove,
    done: { created: t('ditambahkan'), updated: t('diupdate'), removed: t('dihapus') },
    alsoChanges: [RAW_STOCKS_KEY],
  });
}
