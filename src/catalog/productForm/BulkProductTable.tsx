import { type Dispatch, memo, type SetStateAction, useCallback, useMemo } from 'react';
import { categoryTree } from '#catalog/categoryTree.ts';
import {
  BULK_FIELDS,
  type BulkField,
  type BulkProductRow,
  stateOf,
  withPasted,
} from '#catalog/productForm/bulkRows.ts';
import { RowPhoto } from '#catalog/productForm/RowPhoto.tsx';
import { useCategories } from '#catalog/useCategories.ts';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ComboCell, type ShownOption } from '#ui/cells/ComboCell.tsx';
import { TextCell } from '#ui/cells/TextCell.tsx';
import type { NewPhoto } from '#ui/fields/newPhotos.ts';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: {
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
  },
  en: {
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
  },
} satisfies TextDictionary;

const FIGURES: readonly BulkField[] = ['price', 'cost', 'stock'];
const PLACEHOLDERS = { sku: 'MNM-006', price: '4000', cost: '3200', stock: '0' };

interface BulkProductTableProps {
  rows: BulkProductRow[];
  setRows: Dispatch<SetStateAction<BulkProductRow[]>>;
  /** By the keys of their rows. */
  photos: Record<string, NewPhoto>;
  onPhoto: (key: string, file?: File) => void;
  /** Why products were refused, by their names. */
  reasons: Record<string, string>;
}

/** The rows in which products are typed or pasted. */
export function BulkProductTable({ rows, setRows, photos, onPhoto, reasons }: BulkProductTableProps) {
  const t = useT(TEXTS);
  const { categories } = useCategories();
  const suggestions = useMemo(() => {
    const all = categoryTree(categories).flatMap(({ name, children }) => [
      { text: name, shown: name },
      ...children.map((sub) => ({ text: sub.name, shown: `${name} > ${sub.name}` })),
    ]);
    // Two may have the same name.
    return [...new Map(all.map((one) => [one.shown, one])).values()];
  }, [categories]);

  const change = useCallback(
    (key: string, changed: Partial<BulkProductRow>) =>
      setRows((before) => before.map((row) => (row.key === key ? { ...row, ...changed } : row))),
    [setRows],
  );
  const remove = useCallback(
    (key: string) => setRows((before) => before.filter((row) => row.key !== key)),
    [setRows],
  );
  const paste = useCallback(
    (cells: string[][], row: number, col: number) => setRows((before) => withPasted(before, cells, row, col)),
    [setRows],
  );

  return (
    <div className="max-h-[55dvh] overflow-auto rounded-card border border-line bg-surface shadow-card">
      <table className="w-full text-left text-body">
        <thead className="sticky top-0 z-10 bg-surface-muted text-caption text-ink-soft">
          <tr className="h-10">
            <th className="px-3">#</th>
            <th className="px-2">{t('foto')}</th>
            {BULK_FIELDS.map((field) => (
              <th
                key={field}
                className={cn(
                  'px-2.5 whitespace-nowrap',
                  field === 'name' && 'w-2/5',
                  FIGURES.includes(field) && 'text-right',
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
              photo={photos[row.key]}
              index={index}
              categories={suggestions}
              reason={reasons[row.name.trim()]}
              onChange={change}
              onPhoto={onPhoto}
              onRemove={remove}
              onPaste={paste}
            />
          ))}
        </tbody>
      </table>
    </div>
  );
}

interface EntryRowProps {
  row: BulkProductRow;
  photo: NewPhoto | undefined;
  index: number;
  categories: ShownOption[];
  /** Why it was refused. */
  reason: string | undefined;
  onChange: (key: string, changed: Partial<BulkProductRow>) => void;
  onPhoto: (key: string, file?: File) => void;
  onRemove: (key: string) => void;
  onPaste: (cells: string[][], row: number, col: number) => void;
}

const EntryRow = memo(function EntryRow({
  row,
  photo,
  index,
  categories,
  reason,
  onChange,
  onPhoto,
  onRemove,
  onPaste,
}: EntryRowProps) {
  const t = useT(TEXTS);
  const n = index + 1;
  const typedCategory = row.category.trim().toLowerCase();
  const isNewCategory =
    typedCategory !== '' && !categories.some((one) => one.text.toLowerCase() === typedCategory);

  /** One example is enough: ten would pass for products. */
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
        numeric={FIGURES.includes(field)}
        placeholder={hint(field === 'name' ? t('contoh') : PLACEHOLDERS[field])}
        className={field === 'name' ? 'min-w-56' : 'min-w-24'}
      />
    );
  }
  return (
    <tr className={cn('border-t border-line', stateOf(row) === 'incomplete' && 'bg-warning-soft')}>
      <td className="numeric px-3 text-small text-ink-soft">{n}</td>
      <td className="px-1">
        <RowPhoto n={n} photo={photo} onChange={(file) => onPhoto(row.key, file)} />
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
