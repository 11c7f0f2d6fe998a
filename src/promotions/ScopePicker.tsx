import { useState } from 'react';
import type { PickedProduct } from '#catalog/ProductPickerModal.tsx';
import { useProductNames } from '#catalog/useProductNames.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CategoryChecklist } from '#promotions/CategoryChecklist.tsx';
import type { Scope, ScopeChoice } from '#promotions/scopeChoice.ts';
import { Button } from '#ui/Button.tsx';
import { ChoiceCards } from '#ui/fields/ChoiceCards.tsx';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const ProductPickerModal = lazyPart(
  async () => (await import('#catalog/ProductPickerModal.tsx')).ProductPickerModal,
);

const TEXTS = {
  id: {
    scopeAllTitle: 'Semua Produk',
    scopeCatTitle: 'Kategori Tertentu',
    scopeCatDesc: 'Pilih satu atau beberapa kategori',
    scopeProdTitle: 'Produk Tertentu',
    pilihProduk: 'Pilih Produk',
    ubahPilihanProduk: 'Ubah Pilihan Produk',
    belumAdaProduk: 'Belum ada produk dipilih.',
    hapusProduk: 'Hapus {name}',
  },
  en: {
    scopeAllTitle: 'All Products',
    scopeCatTitle: 'Specific Categories',
    scopeCatDesc: 'Choose one or more categories',
    scopeProdTitle: 'Specific Products',
    pilihProduk: 'Select Products',
    ubahPilihanProduk: 'Change Product Selection',
    belumAdaProduk: 'No products selected.',
    hapusProduk: 'Remove {name}',
  },
} satisfies TextDictionary;

interface ScopePickerProps {
  /** Names the group of choices. */
  label: string;
  value: ScopeChoice;
  onChange: (value: ScopeChoice) => void;
  /** Explain the choice of every product, and that of single ones. */
  allDescription: string;
  productDescription: string;
  /** Of the dialog that the products are picked in. */
  pickerTitle: string;
}

/** Chooses what a campaign or a price rule covers: everything, categories or single products. */
export function ScopePicker(props: ScopePickerProps) {
  const { label, value, onChange, pickerTitle } = props;
  const t = useT(TEXTS);
  const { scope, categoryIds, productIds } = value;
  const set = (changed: Partial<ScopeChoice>) => onChange({ ...value, ...changed });
  return (
    <>
      <ChoiceCards<Scope>
        label={label}
        options={[
          { value: 'all', title: t('scopeAllTitle'), description: props.allDescription },
          { value: 'category', title: t('scopeCatTitle'), description: t('scopeCatDesc') },
          { value: 'product', title: t('scopeProdTitle'), description: props.productDescription },
        ]}
        value={scope}
        onChange={(chosen) => set({ scope: chosen })}
      />
      {scope === 'category' && (
        <CategoryChecklist ids={categoryIds} onChange={(ids) => set({ categoryIds: ids })} />
      )}
      {scope === 'product' && (
        <ChosenProducts
          ids={productIds}
          onChange={(ids) => set({ productIds: ids })}
          pickerTitle={pickerTitle}
        />
      )}
    </>
  );
}

interface ChosenProductsProps {
  ids: readonly string[];
  onChange: (ids: string[]) => void;
  pickerTitle: string;
}

function ChosenProducts({ ids, onChange, pickerTitle }: ChosenProductsProps) {
  const t = useT(TEXTS);
  const [isPicking, setPicking] = useState(false);
  const [picked, setPicked] = useState<Record<string, string>>({});
  // Those that the record came with; picked ones bring their name along.
  const [unnamed] = useState(ids);
  const { nameOf } = useProductNames(unnamed);

  function toggle({ id, name }: Pick<PickedProduct, 'id' | 'name'>) {
    setPicked({ ...picked, [id]: name });
    onChange(ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]);
  }

  return (
    <div className="flex flex-col items-start gap-3">
      <Button icon="solar:box-linear" onClick={() => setPicking(true)}>
        {t(ids.length > 0 ? 'ubahPilihanProduk' : 'pilihProduk')}
      </Button>
      {ids.length === 0 && <p className="text-small text-ink-soft">{t('belumAdaProduk')}</p>}
      {ids.length > 0 && (
        <ul className="flex max-w-full flex-wrap gap-2">
          {ids.map((id) => {
            const name = nameOf(id, picked[id]);
            return (
              <li
                key={id}
                className="flex h-11 max-w-full items-center rounded-full bg-surface-sunken pl-4 text-small font-medium pointer-fine:h-9"
              >
                <span className="truncate">{name}</span>
                <button
                  type="button"
                  aria-label={t('hapusProduk', { name })}
                  onClick={() => onChange(ids.filter((one) => one !== id))}
                  className="flex size-11 shrink-0 items-center justify-center rounded-full text-ink-soft hover:text-danger pointer-fine:size-9"
                >
                  <Icon name="solar:close-circle-linear" className="size-4" />
                </button>
              </li>
            );
          })}
        </ul>
      )}
      <ProductPickerModal
        isOpen={isPicking}
        onClose={() => setPicking(false)}
        selectedIds={new Set(ids)}
        onToggle={toggle}
        title={pickerTitle}
      />
    </div>
  );
}
