import { useQueryClient } from '@tanstack/react-query';
import { memo, useCallback, useMemo, useState } from 'react';
import { Navigate } from 'react-router';
import { CATEGORIES_KEY } from '#catalog/categories.ts';
import { categoryTree } from '#catalog/categoryTree.ts';
import {
  BULK_FIELDS,
  type BulkField,
  type BulkProductRow,
  importRowOf,
  newBulkRows,
  revivedRows,
  stateOf,
  unsavedRows,
  withPasted,
} from '#catalog/productForm/bulkRows.ts';
import { KEPT } from '#catalog/productForm/formParts.ts';
import { RowPhoto } from '#catalog/productForm/RowPhoto.tsx';
import { sendPhotos } from '#catalog/productForm/sendPhotos.ts';
import { PRODUCTS_KEY } from '#catalog/products.ts';
import { importInParts } from '#catalog/spreadsheet/importRows.ts';
import { useCategories } from '#catalog/useCategories.ts';
import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { ComboCell, type ShownOption } from '#ui/cells/ComboCell.tsx';
import { TextCell } from '#ui/cells/TextCell.tsx';
import { LeaveGuard } from '#ui/forms/LeaveGuard.tsx';
import { hasKeptEntries, useKeptEntries } from '#ui/forms/useKeptEntries.ts';
import { IconButton } from '#ui/IconButton.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    petunjuk:
      'Ketik langsung, atau tempel (paste) beberapa baris sekaligus dari Excel/Google Sheets — taruh kursor di sel awal lalu Ctrl+V, baris & kolom otomatis terisi mengikuti posisinya. Panah atas/bawah pindah baris, kolom sama, persis Excel.',
    varian: 'Atur varian setelah produk tersimpan.',
    foto: 'Foto',
    name: 'Nama Produk *',
    sku: 'SKU',
    category: 'Kategori *',
    price: 'Harga Jual *',
    cost: 'Harga Beli',
    stock: 'Stok',
    contoh: 'Air Mineral 600 ml',
    kategoriBaru: 'diketik baru → akan dibuat otomatis',
    tidakCocok: 'Tidak ada yang cocok, ketik bebas (kategori baru dibuat otomatis).',
    hapusBaris: 'Hapus baris {n}',
    tambahBaris: 'Tambah Baris',
    siap: '{n} baris siap disimpan. Baris kosong diabaikan otomatis.',
    belumLengkap: '({n} belum lengkap, ditandai kuning, dilewati)',
    simpanSemua: 'Simpan Semua ({n})',
    menyimpan: 'Menyimpan…',
    dibuat: '{n} produk dibuat',
    kategoriDibuat: '{n} kategori baru',
    fotoGagal: '{n} foto gagal diunggah (nama tak unik/tak ketemu)',
    ditolak: '{n} baris belum tersimpan dan masih ada di sini.',
    ditolakBaris: 'Ditolak',
  },
  en: {
    petunjuk:
      'Type, or paste several rows at once from Excel/Google Sheets: put the cursor in the first cell and press Ctrl+V. Arrow up/down moves between rows, as in a spreadsheet.',
    varian: 'Set up variants once a product is saved.',
    foto: 'Photo',
    name: 'Product Name *',
    category: 'Category *',
    price: 'Sell Price *',
    cost: 'Cost',
    stock: 'Stock',
    contoh: 'Mineral Water 600 ml',
    kategoriBaru: 'new — will be auto-created',
    tidakCocok: 'No match: type freely (new categories are created).',
    hapusBaris: 'Remove row {n}',
    tambahBaris: 'Add Row',
    siap: '{n} rows ready to save. Empty rows are ignored.',
    belumLengkap: '({n} incomplete, marked yellow, skipped)',
    simpanSemua: 'Save All ({n})',
    menyimpan: 'Saving…',
    dibuat: '{n} products created',
    kategoriDibuat: '{n} new categories',
    fotoGagal: '{n} photos failed to upload (name not unique/not found)',
    ditolak: '{n} rows are not saved yet and still here.',
    ditolakBaris: 'Refused',
  },
} satisfies TextDictionary;

const PLACEHOLDERS = { sku: 'MNM-006', price: '4000', cost: '3200', stock: '0' };
const FIRST_ROWS = 10;

/** Many simple products at once, typed or pasted as in a spreadsheet. */
export function BulkProductEntry() {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const failureText = useFailureText();
  const { categories } = useCategories();
  const suggestions = useMemo(() => {
    const all = categoryTree(categories).flatMap(({ name, children }) => [
      { text: name, shown: name },
      ...children.map((sub) => ({ text: sub.name, shown: `${name} > ${sub.name}` })),
    ]);
    // Two may have the same name.
    return [...new Map(all.map((one) => [one.shown, one])).values()];
  }, [categories]);
  const [rows, setRows] = useKeptEntries(KEPT.bulk, () => newBulkRows(FIRST_ROWS), revivedRows);
  const [reasons, setReasons] = useState<Record<string, string>>({});
  const [saving, setSaving] = useState(false);
  const [isDone, setDone] = useState(false);

  const change = useCallback(
    (key: number, changed: Partial<BulkProductRow>) =>
      setRows((before) => before.map((row) => (row.key === key ? { ...row, ...changed } : row))),
    [setRows],
  );
  const remove = useCallback(
    (key: number) => setRows((before) => before.filter((row) => row.key !== key)),
    [setRows],
  );
  const paste = useCallback(
    (cells: string[][], row: number, col: number) => setRows((before) => withPasted(before, cells, row, col)),
    [setRows],
  );

  const ready = rows.filter((row) => stateOf(row) === 'ready');
  const incomplete = rows.filter((row) => stateOf(row) === 'incomplete').length;

  async function save() {
    setSaving(true);
    const outcome = await importInParts(ready.map(importRowOf));
    const { summary, left, failure } = outcome;
    const unsaved = unsavedRows(ready, outcome);
    const saved = ready.filter((row) => !unsaved.includes(row));
    const failedPhotos = await sendPhotos(saved);
    for (const queryKey of [PRODUCTS_KEY, CATEGORIES_KEY]) void queryClient.invalidateQueries({ queryKey });
    setSaving(false);

    const said = [
      t('dibuat', { n: formatNumber(summary.created) }),
      summary.categoriesCreated > 0 && t('kategoriDibuat', { n: formatNumber(summary.categoriesCreated) }),
      failedPhotos > 0 && t('fotoGagal', { n: formatNumber(failedPhotos) }),
    ];
    const text = said.filter(Boolean).join(', ');
    if (summary.errors.length + left.length + incomplete === 0) {
      toast.success(text);
      return setDone(true);
    }
    // What was not taken over stays, to be put right.
    const done = new Set(saved.map(({ key }) => key));
    setRows((before) => before.filter(({ key }) => !done.has(key)));
    setReasons(
      Object.fromEntries(summary.errors.map(({ nama, alasan }) => [nama, alasan ?? t('ditolakBaris')])),
    );
    if (failure) toast.error(failureText(failure, t('ditolakBaris')));
    const staying = formatNumber(unsaved.length + incomplete);
    if (left.length < ready.length) toast.warning(`${text}. ${t('ditolak', { n: staying })}`);
  }

  if (isDone) return <Navigate to="/products" replace />;
  return (
    <div className="flex flex-col gap-4">
      <LeaveGuard
        isChanged={() => saving || hasKeptEntries(KEPT.form) || rows.some((row) => stateOf(row) !== 'empty')}
      />
      <p className="text-small text-pretty text-ink-soft">
        {t('petunjuk')} {t('varian')}
      </p>
      <div className="max-h-[55dvh] overflow-auto rounded-card border border-line bg-surface shadow-card">
        <table className="w-full text-left text-body">
          <thead className="sticky top-0 z-10 bg-surface-muted text-caption text-ink-soft">
            <tr className="h-10">
              <th className="px-3">#</th>
              <th className="px-2">{t('foto')}</th>
              {BULK_FIELDS.map((field, col) => (
                <th
                  key={field}
                  className={cn(
                    'px-2.5 whitespace-nowrap',
                    field === 'name' && 'w-2/5',
                    col > 2 && 'text-right',
                  )}
                >
                  {t(field)}
                </th>
              ))}
              <th />
            </tr>
          </thead>
          <tbody>
            {rows.map((row, index) => (
              <EntryRow
                key={row.key}
                row={row}
                index={index}
                categories={suggestions}
                reason={reasons[row.name.trim()]}
                onChange={change}
                onRemove={remove}
                onPaste={paste}
              />
            ))}
          </tbody>
        </table>
      </div>
      <div className="flex flex-wrap items-center gap-3">
        <Button icon="solar:add-circle-linear" onClick={() => setRows([...rows, ...newBulkRows(1)])}>
          {t('tambahBaris')}
        </Button>
        <p className="numeric flex-1 text-small text-ink-soft">
          {t('siap', { n: formatNumber(ready.length) })}{' '}
          {incomplete > 0 && t('belumLengkap', { n: formatNumber(incomplete) })}
        </p>
        <Button look="primary" busy={saving} disabled={ready.length === 0} onClick={() => void save()}>
          {saving ? t('menyimpan') : t('simpanSemua', { n: formatNumber(ready.length) })}
        </Button>
      </div>
    </div>
  );
}

interface EntryRowProps {
  row: BulkProductRow;
  index: number;
  categories: ShownOption[];
  /** Why it was refused. */
  reason: string | undefined;
  onChange: (key: number, changed: Partial<BulkProductRow>) => void;
  onRemove: (key: number) => void;
  onPaste: (cells: string[][], row: number, col: number) => void;
}

const EntryRow = memo(function EntryRow({
  row,
  index,
  categories,
  reason,
  onChange,
  onRemove,
  onPaste,
}: EntryRowProps) {
  const t = useT(TEXTS);
  const n = index + 1;
  const typedCategory = row.category.trim().toLowerCase();
  const isNewCategory =
    typedCategory !== '' && !categories.some((one) => one.text.toLowerCase() === typedCategory);

  /** One example is enough. */
  const hint = (example: string) => (index === 0 ? example : undefined);
  function cell(field: BulkField, col: number) {
    const shared = {
      place: { grid: 'bulk', row: index, col },
      label: `${t(field)} ${n}`,
      value: row[field],
      onCommit: (text: string) => onChange(row.key, { [field]: text }),
      onPasteCells: (cells: string[][]) => onPaste(cells, index, col),
    };
    if (field === 'category')
      return (
        <ComboCell
          {...shared}
          options={categories}
          noneFound={t('tidakCocok')}
          placeholder={hint('Minuman')}
          className="min-w-40"
        />
      );
    return (
      <TextCell
        {...shared}
        numeric={col > 2}
        placeholder={hint(field === 'name' ? t('contoh') : PLACEHOLDERS[field])}
        className={field === 'name' ? 'min-w-56' : 'min-w-24'}
      />
    );
  }
  return (
    <tr className={cn('border-t border-line', stateOf(row) === 'incomplete' && 'bg-warning-soft')}>
      <td className="numeric px-3 text-small text-ink-soft">{n}</td>
      <td className="px-1">
        <RowPhoto n={n} photo={row.photo} onChange={(photo) => onChange(row.key, { photo })} />
      </td>
      {BULK_FIELDS.map((field, col) => (
        <td key={field} className="px-0.5 py-1 align-top">
          {cell(field, col)}
          {field === 'name' && reason && <p className="px-2 text-caption text-danger">{reason}</p>}
          {field === 'category' && isNewCategory && (
            <p className="px-2 text-caption text-ink-soft">{t('kategoriBaru')}</p>
          )}
        </td>
      ))}
      <td>
        <IconButton
          icon="solar:trash-bin-trash-linear"
          label={t('hapusBaris', { n })}
          onClick={() => onRemove(row.key)}
        />
      </td>
    </tr>
  );
});
