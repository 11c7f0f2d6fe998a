import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  MATERIALS_KEY,
  type RawMaterial,
  rawMaterialStatus,
  rawMaterialsApi,
  readRawMaterials,
} from '#inventory/rawMaterials.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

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

/** The materials as the screen searches, filters and pages them. */
export function useRawMaterials() {
  return usePagedList({
    key: MATERIALS_KEY,
    params: ({ sort }) => ({ sort }),
    all: readRawMaterials,
    searchIn: ({ name }) => name,
    keep: (material: RawMaterial, { status }) => !status || rawMaterialStatus(material) === status,
    filters: { status: '' },
  });
}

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
