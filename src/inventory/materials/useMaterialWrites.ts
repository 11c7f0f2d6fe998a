import { type TextDictionary, useT } from '#core/lang.tsx';
import { rawMaterialsApi } from '#inventory/rawMaterials.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';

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
    ...rawMaterialsApi,
    // Sales use up materials meanwhile, and purchases change their price.
    takesChanges: true,
    done: { created: t('ditambahkan'), updated: t('diupdate'), removed: t('dihapus') },
  });
}
