import { useState } from 'react';
import type { Category } from '#catalog/categories.ts';
import { categoryTree } from '#catalog/categoryTree.ts';
import { NO_CATEGORY } from '#catalog/spreadsheet/importRows.ts';
import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Unduh Berkas Excel Produk',
    bantu:
      'Salinan data saat ini, disimpan di perangkatmu. Pilih kategori yang ingin diunduh. Daftar kategori di dalam file tetap lengkap untuk mengubah kategori produk.',
    semua: 'Pilih Semua',
    tanpa: '(Tanpa kategori)',
    unduh: 'Unduh',
  },
  en: {
    judul: 'Download Product Excel File',
    bantu:
      'A copy of the data as it is now, kept on your device. Choose the categories to download. The list of categories inside the file is always complete.',
    semua: 'Select All',
    tanpa: '(No category)',
    unduh: 'Download',
  },
} satisfies TextDictionary;

interface ProductExportDialogProps {
  categories: readonly Category[];
  /** Reports its own failure. */
  onExport: (categoryIds: string[]) => Promise<unknown>;
  onClose: () => void;
}

/** Chooses the categories whose products go into a spreadsheet. */
export function ProductExportDialog({ categories, onExport, onClose }: ProductExportDialogProps) {
  const t = useT(TEXTS);
  const everything = [...categories.map(({ id }) => id), NO_CATEGORY];
  const [chosen, setChosen] = useState<ReadonlySet<string>>(() => new Set(everything));
  const set = (ids: string[], isOn: boolean) =>
    setChosen(new Set(isOn ? [...chosen, ...ids] : [...chosen].filter((id) => !ids.includes(id))));

  const choice = (id: string, name: string, { isSub = false, with: ids = [id] } = {}) => (
    <label
      key={id}
      className={cn(
        'flex min-h-11 cursor-pointer items-center gap-3 rounded-control px-3 text-body hover:bg-surface-muted',
        isSub && 'pl-10',
      )}
    >
      <input
        type="checkbox"
        checked={chosen.has(id)}
        onChange={() => set(ids, !ids.every((one) => chosen.has(one)))}
        className="size-4.5 accent-accent"
      />
      {name}
    </label>
  );
  const hasAll = everything.every((id) => chosen.has(id));
  return (
    <FormDialog
      title={t('judul')}
      saveLabel={chosen.size > 0 ? `${t('unduh')} (${formatNumber(chosen.size)})` : t('unduh')}
      disabled={chosen.size === 0}
      onSave={() => onExport([...chosen])}
      onClose={onClose}
    >
      <p className="text-body text-ink-soft">{t('bantu')}</p>
      <div className="-mx-3">
        <label className="flex min-h-11 cursor-pointer items-center gap-3 border-b border-line px-3 text-body font-semibold">
          <input
            type="checkbox"
            checked={hasAll}
            onChange={() => set(everything, !hasAll)}
            className="size-4.5 accent-accent"
          />
          {t('semua')}
        </label>
        {categoryTree(categories).flatMap(({ id, name, children }) => [
          choice(id, name, { with: [id, ...children.map((child) => child.id)] }),
          ...children.map((child) => choice(child.id, child.name, { isSub: true })),
        ])}
        <div className="border-t border-line">{choice(NO_CATEGORY, t('tanpa'))}</div>
      </div>
    </FormDialog>
  );
}
