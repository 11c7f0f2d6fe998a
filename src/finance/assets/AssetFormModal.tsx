import { useState } from 'react';
import { todayLocal } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ASSET_CATEGORIES, type FixedAssetInput, type FixedAssetView } from '#finance/assets/fixedAssets.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { DateField } from '#ui/fields/DateField.tsx';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    tambahAset: 'Tambah Aset Tetap',
    editAset: 'Edit Aset',
    namaAset: 'Nama Aset',
    contohNama: 'cth: Kulkas showcase',
    kategori: 'Kategori',
    hargaBeli: 'Harga Beli',
    tglPembelian: 'Tgl Pembelian',
    masaManfaat: 'Masa Manfaat (bulan)',
    nilaiSisa: 'Nilai Sisa (Rp)',
    namaWajib: 'Nama aset wajib diisi',
    masaHarus: 'Masa manfaat minimal 1 bulan',
    sisaTerlaluBesar: 'Nilai sisa melebihi harga beli',
  },
  en: {
    tambahAset: 'Add Fixed Asset',
    editAset: 'Edit Asset',
    namaAset: 'Asset Name',
    contohNama: 'e.g. Display fridge',
    kategori: 'Category',
    hargaBeli: 'Purchase Price',
    tglPembelian: 'Purchase Date',
    masaManfaat: 'Useful Life (months)',
    nilaiSisa: 'Residual Value (Rp)',
    namaWajib: 'The asset name is required',
    masaHarus: 'The useful life is at least 1 month',
    sisaTerlaluBesar: 'The residual value exceeds the purchase price',
  },
} satisfies TextDictionary;

interface AssetFormModalProps {
  /** The asset to change; a new one without it. */
  asset?: FixedAssetView;
  onSave: (asset: FixedAssetInput) => Promise<unknown>;
  onClose: () => void;
}

export function AssetFormModal({ asset, onSave, onClose }: AssetFormModalProps) {
  const t = useT(TEXTS);
  const [form, setForm] = useState({
    name: asset?.name ?? '',
    category: asset ? asset.cat : ASSET_CATEGORIES[0]!,
    cost: asset?.purchasePrice ?? 0,
    acquiredDate: asset?.purchaseDate ?? todayLocal(),
    usefulLife: (asset?.lifeMonths ?? 60) as number | null,
    salvageValue: asset?.residual ?? 0,
  });
  const set = (changes: Partial<typeof form>) => setForm({ ...form, ...changes });
  const usefulLife = form.usefulLife ?? 0;

  function problem() {
    if (!form.name.trim()) return { field: 'name', text: t('namaWajib') };
    if (usefulLife < 1) return { field: 'usefulLife', text: t('masaHarus') };
    // It would gain in value each month.
    if (form.salvageValue > form.cost) return { field: 'salvageValue', text: t('sisaTerlaluBesar') };
    return undefined;
  }

  return (
    <FormDialog
      title={t(asset ? 'editAset' : 'tambahAset')}
      problem={problem}
      onSave={() =>
        onSave({
          ...form,
          // One without a category keeps having none.
          category: ASSET_CATEGORIES.includes(form.category) ? form.category : undefined,
          usefulLife,
        })
      }
      onClose={onClose}
    >
      <TextField
        name="name"
        label={t('namaAset')}
        required
        value={form.name}
        onChange={(name) => set({ name })}
        placeholder={t('contohNama')}
      />
      <FormField label={t('kategori')}>
        <SearchableSelect
          options={ASSET_CATEGORIES.map((category) => ({ id: category, name: category }))}
          value={form.category}
          onChange={(category) => set({ category })}
        />
      </FormField>
      <div className="grid grid-cols-2 gap-4">
        <FormField label={t('hargaBeli')}>
          <CurrencyInput value={form.cost} onChange={(cost) => set({ cost })} />
        </FormField>
        <FormField label={t('tglPembelian')}>
          <DateField
            value={form.acquiredDate}
            onChange={(acquiredDate) => set({ acquiredDate })}
            allowClear={false}
          />
        </FormField>
        <FormField name="usefulLife" label={t('masaManfaat')} required>
          <DecimalInput
            isWhole
            value={form.usefulLife}
            onChange={(months) => set({ usefulLife: months })}
            max={1200}
          />
        </FormField>
        <FormField name="salvageValue" label={t('nilaiSisa')}>
          <CurrencyInput value={form.salvageValue} onChange={(salvageValue) => set({ salvageValue })} />
        </FormField>
      </div>
    </FormDialog>
  );
}
