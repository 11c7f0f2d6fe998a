import { useState } from 'react';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { meetsTarget } from '#kitchen/menus/nutrition.ts';
import { menusQuery, SPPG_KEY, sppgApi } from '#kitchen/sppgApi.ts';
import type { SppgMenu } from '#kitchen/sppgRecords.ts';
import { Badge } from '#ui/Badge.tsx';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    kkal: '{n} kkal',
    judul: 'Menu MBG',
    sub: 'Master menu + resep bahan per porsi',
    noun: 'menu',
    cari: 'Cari menu…',
    nama: 'Nama Menu',
    gizi: 'Gizi/porsi',
    target: 'Kelompok (AKG)',
    akgOk: '{group}: AKG terpenuhi',
    akgKurang: '{group}: di bawah AKG',
    bahan: 'bahan',
    colBahan: 'Bahan',
    hpp: 'HPP / porsi',
    hapusJudul: 'Hapus menu?',
    hapusDesc: 'Menu "{name}" akan dihapus.',
    kosongDesc: 'Buat menu MBG beserta resep bahannya',
    tersimpan: 'Menu tersimpan',
    dihapus: 'Menu dihapus',
  },
  en: {
    kkal: '{n} kcal',
    judul: 'MBG Menus',
    sub: 'Master menu + ingredient recipe per portion',
    noun: 'menus',
    cari: 'Search menu…',
    nama: 'Menu Name',
    gizi: 'Nutrition/portion',
    target: 'Group (AKG)',
    akgOk: '{group}: AKG met',
    akgKurang: '{group}: below AKG',
    bahan: 'ingredients',
    colBahan: 'Ingredients',
    hpp: 'Cost / portion',
    hapusJudul: 'Delete menu?',
    hapusDesc: 'Menu "{name}" will be deleted.',
    kosongDesc: 'Create MBG menus with their ingredient recipe',
    tersimpan: 'Menu saved',
    dihapus: 'Menu deleted',
  },
} satisfies TextDictionary;

const MenuForm = lazyPart(async () => (await import('#kitchen/menus/MenuForm.tsx')).MenuForm);

/** What the kitchen can cook, with the cost and the nutrition of a portion. */
export default function SppgMenusPage() {
  const t = useT(TEXTS);
  const [form, setForm] = useState<{ menu?: SppgMenu }>();
  const list = usePagedList({
    key: menusQuery.queryKey,
    all: menusQuery.queryFn,
    searchIn: ({ name, description }: SppgMenu) => `${name} ${description ?? ''}`,
  });
  const writes = useRecordWrites({
    key: SPPG_KEY,
    create: sppgApi.menuCreate,
    update: sppgApi.menuUpdate,
    remove: sppgApi.menuRemove,
    done: { created: t('tersimpan'), updated: t('tersimpan'), removed: t('dihapus') },
  });
  const verdict = ({ kcalPerPortion: kcal, proteinPerPortion: protein, targetGroup }: SppgMenu) => {
    const isMet = meetsTarget({ kcal, protein }, targetGroup);
    return (
      isMet !== undefined && (
        <Badge
          variant={isMet ? 'success' : 'danger'}
          label={t(isMet ? 'akgOk' : 'akgKurang', { group: targetGroup! })}
        />
      )
    );
  };
  const kcal = ({ kcalPerPortion }: SppgMenu) => t('kkal', { n: formatNumber(kcalPerPortion, 0) });

  return (
    <>
      <ListScreen
        list={list}
        title={t('judul')}
        description={t('sub')}
        noun={t('noun')}
        rowName={({ name }) => name}
        searchPlaceholder={t('cari')}
        columns={[
          {
            head: t('nama'),
            cell: ({ name }) => name,
            note: ({ description }) => description && <span className="line-clamp-2">{description}</span>,
          },
          { head: t('target'), cell: (menu) => verdict(menu) || '–' },
          {
            head: t('gizi'),
            numeric: true,
            cell: (menu) => `${kcal(menu)} · ${formatNumber(menu.proteinPerPortion, 1)} g`,
          },
          { head: t('colBahan'), numeric: true, cell: ({ items }) => formatNumber(items.length) },
          {
            head: t('hpp'),
            numeric: true,
            cell: ({ costPerPortion, portionUnit }) => `${formatRupiah(costPerPortion)}/${portionUnit}`,
          },
        ]}
        card={(menu) => ({
          title: menu.name,
          badges: verdict(menu),
          value: `${formatRupiah(menu.costPerPortion)}/${menu.portionUnit}`,
          details: [`${formatNumber(menu.items.length)} ${t('bahan')}`, kcal(menu)],
        })}
        add={{ onClick: () => setForm({}) }}
        edit={{ run: (menu) => setForm({ menu }) }}
        remove={{
          title: t('hapusJudul'),
          question: ({ name }) => t('hapusDesc', { name }),
          run: ({ id }) => writes.remove.mutate(id),
        }}
        empty={{ description: t('kosongDesc') }}
      />
      {form && (
        <MenuForm
          menu={form.menu}
          onSave={(fields) => writes.save(fields, form.menu)}
          onClose={() => setForm(undefined)}
        />
      )}
    </>
  );
}
