import { type TextDictionary, useT } from '#core/lang.tsx';
import { type RawMaterialInput, rawMaterialsApi } from '#inventory/rawMaterials.ts';
import { useWrite } from '#ui/forms/useRecordWrites.ts';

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
  return {
    create: useWrite(rawMaterialsApi.create, MATERIALS_KEY, { done: t('ditambahkan') }),
    update: useWrite(
      ({ id, body }: { id: string; body: Partial<RawMaterialInput> }) => rawMaterialsApi.update(id, body),
      MATERIALS_KEY,
      { done: t('diupdate') },
    ),
    remove: useWrite(rawMaterialsApi.remove, MATERIALS_KEY, { done: t('dihapus') }),
  };
}
