import { useState } from 'react';
import {
  VARIANT_TYPES_KEY,
  type VariantType,
  type VariantTypeInput,
  variantsApi,
} from '#catalog/variantTypes.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useCommonSorts } from '#ui/lists/commonSorts.ts';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { rowNumbers } from '#ui/lists/rowNumbers.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    judul: 'Varian Produk',
    keterangan: 'Kelola tipe varian dan opsi yang tersedia untuk produk.',
    noun: 'varian',
    nama: 'NAMA VARIAN',
    opsi: 'OPSI',
    jumlahOpsi: '{n} opsi',
    belumAdaOpsi: 'Belum ada opsi',
    contoh: 'Tambah tipe varian seperti Ukuran, Warna, atau Rasa.',
    yakin: 'Yakin ingin menghapus varian "{name}"? Opsi yang terkait tidak dapat dikembalikan.',
    ditambahkan: 'Varian berhasil ditambahkan',
    diupdate: 'Varian berhasil diupdate',
    dihapus: 'Varian berhasil dihapus',
  },
  en: {
    judul: 'Product Variants',
    keterangan: 'Manage the variant types and options available for products.',
    noun: 'variants',
    nama: 'VARIANT NAME',
    opsi: 'OPTIONS',
    jumlahOpsi: '{n} options',
    belumAdaOpsi: 'No options yet',
    contoh: 'Add variant types like Size, Color, or Flavor.',
    yakin: 'Are you sure you want to delete the variant "{name}"? Associated options cannot be recovered.',
    ditambahkan: 'Variant added successfully',
    diupdate: 'Variant updated successfully',
    dihapus: 'Variant deleted successfully',
  },
} satisfies TextDictionary;

const VariantTypeForm = lazyPart(
  async () => (await import('#catalog/variants/VariantTypeForm.tsx')).VariantTypeForm,
);

/** So many options stand in a row; the others are counted. */
const SHOWN = 4;

/** Sends what the form has changed of the type that it was opened with. */
async function updateType(opened: VariantType, { name, values }: VariantTypeInput) {
  if (name !== opened.name) await variantsApi.update(opened.id, { name });
  // Read anew: an earlier save may have ended half-way, and options that others have added stay.
  const stored = (await variantsApi.get(opened.id)).values;
  const removed = opened.values.filter(({ value }) => !values.includes(value)).map(({ id }) => id);
  // Removals go first: an option may come back in another spelling.
  await Promise.all(
    stored.filter(({ id }) => removed.includes(id)).map(({ id }) => variantsApi.removeValue(opened.id, id)),
  );
  const known = stored.map(({ value }) => value);
  // One by one, so that they stand in the order in which they were typed.
  for (const value of values) if (!known.includes(value)) await variantsApi.addValue(opened.id, value);
}

export default function VariantTypesPage() {
  const t = useT(TEXTS);
  const list = usePagedList({
    key: VARIANT_TYPES_KEY,
    params: ({ search, sort, page, limit }) => ({ search, sort, page, limit }),
    pages: variantsApi.list,
  });
  const [form, setForm] = useState<{ type?: VariantType }>();
  const writes = useRecordWrites({
    key: VARIANT_TYPES_KEY,
    create: variantsApi.create,
    update: (_id: string, body: VariantTypeInput) => updateType(form!.type!, body),
    remove: variantsApi.remove,
    done: { created: t('ditambahkan'), updated: t('diupdate'), removed: t('dihapus') },
  });

  return (
    <>
      <ListScreen
        list={list}
        title={t('judul')}
        description={t('keterangan')}
        noun={t('noun')}
        rowName={({ name }) => name}
        sorts={useCommonSorts()}
        columns={[
          rowNumbers(list),
          {
            head: t('nama'),
            cell: ({ name }) => name,
            note: ({ values }) => (
              <span className="numeric">{t('jumlahOpsi', { n: formatNumber(values.length) })}</span>
            ),
          },
          {
            head: t('opsi'),
            cell: ({ values }) => (
              <span className="flex flex-wrap gap-1.5">
                {values.slice(0, SHOWN).map(({ id, value }) => (
                  <Badge key={id} label={value} />
                ))}
                {values.length > SHOWN && <Badge variant="info" label={`+${values.length - SHOWN}`} />}
                {values.length === 0 && <span className="text-ink-faint">{t('belumAdaOpsi')}</span>}
              </span>
            ),
          },
        ]}
        card={({ name, values }) => ({
          title: name,
          details: [
            t('jumlahOpsi', { n: formatNumber(values.length) }),
            values.map(({ value }) => value).join(', ') || t('belumAdaOpsi'),
          ],
        })}
        add={{ onClick: () => setForm({}) }}
        edit={{ run: (type) => setForm({ type }) }}
        remove={{
          question: ({ name }) => t('yakin', { name }),
          run: ({ id }) => writes.remove.mutate(id),
        }}
        empty={{ description: t('contoh') }}
      />
      {form && (
        <VariantTypeForm
          type={form.type}
          onSave={(body) => writes.save(body, form.type)}
          onClose={() => setForm(undefined)}
        />
      )}
    </>
  );
}
