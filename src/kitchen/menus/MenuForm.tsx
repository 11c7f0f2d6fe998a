import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { IngredientLines, newEntry } from '#kitchen/IngredientLines.tsx';
import { meetsTarget, portionOf, proteinText, TARGET_GROUPS } from '#kitchen/menus/nutrition.ts';
import { ingredientsQuery } from '#kitchen/sppgApi.ts';
import type { SppgMenu, SppgMenuInput, SppgTargetGroup } from '#kitchen/sppgRecords.ts';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    kkal: '{n} kkal',
    tambah: 'Tambah Menu',
    edit: 'Edit Menu',
    nama: 'Nama Menu',
    namaContoh: 'Ayam Kecap + Nasi + Sayur',
    namaWajib: 'Nama menu wajib diisi',
    deskripsi: 'Deskripsi',
    opsional: '(opsional)',
    satuanPorsi: 'Satuan porsi',
    target: 'Kelompok (AKG)',
    daftarBahan: 'Daftar Bahan (per 1 porsi)',
    hpp: 'HPP / porsi',
    gizi: 'Gizi/porsi',
    akgOk: 'AKG terpenuhi',
    akgKurang: 'di bawah AKG',
    belumBahan: 'Belum ada bahan. Tambah bahan dulu di menu Bahan.',
  },
  en: {
    kkal: '{n} kcal',
    tambah: 'Add Menu',
    edit: 'Edit Menu',
    nama: 'Menu Name',
    namaWajib: 'Menu name is required',
    deskripsi: 'Description',
    satuanPorsi: 'Portion unit',
    target: 'Group (AKG)',
    daftarBahan: 'Ingredients (per 1 portion)',
    hpp: 'Cost / portion',
    gizi: 'Nutrition/portion',
    akgOk: 'AKG met',
    akgKurang: 'below AKG',
    belumBahan: 'No ingredients yet. Add ingredients first in the Ingredients menu.',
    opsional: '(optional)',
  },
} satisfies TextDictionary;

interface MenuFormProps {
  /** The menu to change; a new one without it. */
  menu?: SppgMenu;
  onSave: (fields: SppgMenuInput) => Promise<unknown>;
  onClose: () => void;
}

/** A menu with its recipe, and what that makes of one portion. */
export function MenuForm({ menu, onSave, onClose }: MenuFormProps) {
  const t = useT(TEXTS);
  const { data: ingredients = [] } = useQuery(ingredientsQuery);
  const [name, setName] = useState(menu?.name ?? '');
  const [description, setDescription] = useState(menu?.description ?? '');
  const [portionUnit, setPortionUnit] = useState(menu?.portionUnit ?? 'porsi');
  const [targetGroup, setTargetGroup] = useState<SppgTargetGroup | ''>(menu?.targetGroup ?? '');
  const [lines, setLines] = useState(() =>
    (menu?.items ?? []).map(({ bahanId, qtyPerPortion, unit, bahan }) => ({
      ...newEntry(),
      bahanId,
      qty: qtyPerPortion as number | null,
      // Recipes count in the ingredient's unit, also when that was renamed since.
      unit: bahan?.unit ?? unit,
    })),
  );
  const items = lines.map(({ bahanId, qty, unit }) => ({ bahanId, qtyPerPortion: qty ?? 0, unit }));
  const portion = portionOf(items, ingredients);
  const isMet = meetsTarget(portion, targetGroup);

  return (
    <FormDialog
      title={t(menu ? 'edit' : 'tambah')}
      size="lg"
      problem={() => (name.trim() ? undefined : { field: 'name', text: t('namaWajib') })}
      onSave={() =>
        onSave({
          name: name.trim(),
          description,
          portionUnit,
          targetGroup,
          items: items.filter(({ bahanId, qtyPerPortion }) => bahanId && qtyPerPortion > 0),
        })
      }
      onClose={onClose}
      summary={
        <div className="text-small text-ink-soft">
          <p>
            {t('hpp')}: <strong className="numeric text-body text-ink">{formatRupiah(portion.cost)}</strong>
          </p>
          <p className="numeric">
            {t('gizi')}: {t('kkal', { n: formatNumber(portion.kcal, 0) })} · {proteinText(portion.protein)}
            {isMet !== undefined && (
              <span className={isMet ? 'font-semibold text-success' : 'font-semibold text-danger'}>
                {' '}
                · {t(isMet ? 'akgOk' : 'akgKurang')}
              </span>
            )}
          </p>
        </div>
      }
    >
      <TextField
        name="name"
        label={t('nama')}
        required
        value={name}
        onChange={setName}
        placeholder={t('namaContoh')}
      />
      <div className="grid grid-cols-2 gap-3">
        <TextField
          label={t('satuanPorsi')}
          value={portionUnit}
          onChange={setPortionUnit}
          placeholder="porsi"
        />
        <FormField label={t('target')}>
          <SearchableSelect
            options={TARGET_GROUPS.map((group) => ({ id: group, name: group }))}
            value={targetGroup}
            onChange={setTargetGroup}
            placeholder="–"
            searchable={false}
            allowClear
          />
        </FormField>
      </div>
      <TextField
        label={t('deskripsi')}
        value={description}
        onChange={setDescription}
        placeholder={t('opsional')}
      />
      <section className="flex flex-col gap-3">
        <h3 className="text-body font-semibold">{t('daftarBahan')}</h3>
        <IngredientLines
          lines={lines}
          onChange={setLines}
          newLine={newEntry}
          none={t('belumBahan')}
          fields={({ qty, unit }, set, ingredient) => (
            <FormField label={`Qty / ${portionUnit}`}>
              <span className="flex items-center gap-2">
                <span className="w-28">
                  <DecimalInput
                    value={qty}
                    onChange={(typed) => set({ qty: typed })}
                    aria-label={`Qty ${ingredient}`}
                  />
                </span>
                <span className="w-12 truncate text-small text-ink-soft">{unit}</span>
              </span>
            </FormField>
          )}
        />
      </section>
    </FormDialog>
  );
}
