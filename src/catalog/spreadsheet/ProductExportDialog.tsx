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
    mengunduh: 'Mengunduh…',
  },
  en: {
    judul: 'Download Product Excel File',
    bantu:
      'A copy of the data as it is now, kept on your device. Choose the categories to download. The list of categories inside the file is always complete.',
    semua: 'Select All',
    tanpa: '(No category)',
    unduh: 'Download',
    mengunduh: 'Downloading…',
  },
} satisfies TextDictionary;

interface ProductExportDialogProps {
  categories: readonly Category[];
  /** Gets no ids for the whole catalogue. Reports its own failure. */
  onExport: (categoryIds: string[]) => Promise<unknown>;
  onClose: () => void;
}

/** Chooses the categories whose products go into a spreadsheet. */
export function ProductExportDialog({ categories, onExport, onClose }: ProductExportDialogProps) {
  const t = useT(TEXTS);
  const everything = [...categories.map(({ id }) => id), NO_CATEGORY];
  // Those left out are kept, so that a category that is read later is chosen too.
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set());
  const chosen = everything.filter((id) => !leftOut.has(id));
  const hasAll = chosen.length === everything.length;
  const set = (ids: string[], isOn: boolean) =>
    setLeftOut(new Set(isOn ? [...leftOut].filter((id) => !ids.includes(id)) : [...leftOut, ...ids]));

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
        checked={!leftOut.has(id)}
        onChange={() =>
          set(
            ids,
            ids.some((one) => leftOut.has(one)),
          )
        }
        className="size-4.5 accent-accent"
      />
      {name}
    </label>
  );
  return (
    <FormDialog
      title={t('judul')}
      saveLabel={chosen.length > 0 ? `${t('unduh')} (${formatNumber(chosen.length)})` : t('unduh')}
      savingLabel={t('mengunduh')}
      disabled={chosen.length === 0}
      // Hundreds of ids are too long for an address.
      onSave={() => onExport(hasAll ? [] : chosen)}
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
