import { useMemo, useState } from 'react';
import { ProductThumb } from '#catalog/ProductThumb.tsx';
import { initialsOf, PRODUCT_COLOR } from '#catalog/productLook.ts';
import { cn } from '#core/cn.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { QtyButton } from '#pos/cart/QtyButton.tsx';
import type { PosProduct, PosVariant } from '#pos/posApi.ts';
import { findVariant, variantTypes } from '#pos/products/variantChoice.ts';
import { buildVariantPricing, type LevelConfig } from '#pricing/productPricing.ts';
import { type OrderType, resolveUnitPrice } from '#pricing/unitPrice.ts';
import { Button } from '#ui/Button.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    pilihVarian: 'Pilih varian',
    tidakTersedia: 'Kombinasi varian ini tidak tersedia.',
    stokVarian: 'Stok varian',
    jumlah: 'Jumlah',
    tambah: 'Tambah · {harga}',
    pilihDulu: 'Pilih varian dulu',
  },
  en: {
    pilihVarian: 'Select variant',
    tidakTersedia: 'This variant combination is not available.',
    stokVarian: 'Variant stock',
    jumlah: 'Quantity',
    tambah: 'Add · {harga}',
    pilihDulu: 'Select a variant first',
  },
} satisfies TextDictionary;

interface VariantPickerProps {
  product: PosProduct;
  orderType: OrderType | null;
  levelId: string | null;
  levelConfigs: readonly LevelConfig[];
  onAdd: (variant: PosVariant, qty: number) => void;
  onClose: () => void;
}

export function VariantPicker({
  product,
  orderType,
  levelId,
  levelConfigs,
  onAdd,
  onClose,
}: VariantPickerProps) {
  const t = useT(TEXTS);
  const variants = product.variants ?? [];
  const types = useMemo(() => variantTypes(product.variants ?? []), [product]);
  const [chosen, setChosen] = useState<Record<string, string>>({});
  const [qty, setQty] = useState(1);

  const isComplete = types.length > 0 && types.every(({ id }) => chosen[id]);
  const variant = isComplete ? findVariant(variants, Object.values(chosen)) : undefined;
  const price =
    variant &&
    resolveUnitPrice(buildVariantPricing(product, variant, levelConfigs), { orderType, levelId, qty });

  const title = (
    <span className="flex items-center gap-3">
      <span className="relative size-11 shrink-0 overflow-hidden rounded-control text-small">
        <ProductThumb
          src={product.images?.[0]}
          alt=""
          color={product.color || PRODUCT_COLOR}
          initials={product.initials || initialsOf(product.name)}
          fill
        />
      </span>
      <span className="min-w-0">
        <span className="line-clamp-2">{product.name}</span>
        <span className="block text-small font-normal text-ink-soft">{t('pilihVarian')}</span>
      </span>
    </span>
  );
  const footer = (
    <Button
      look="primary"
      className="numeric h-12 w-full"
      disabled={!variant}
      onClick={() => variant && onAdd(variant, qty)}
    >
      {price === undefined ? t('pilihDulu') : t('tambah', { harga: formatRupiah(price * qty) })}
    </Button>
  );

  return (
    <Modal isOpen onClose={onClose} title={title} footer={footer}>
      <div className="flex flex-col gap-5">
        {types.map((type) => (
          <fieldset key={type.id}>
            <legend className="mb-2 text-small font-semibold text-ink-soft">{type.name}</legend>
            <div className="flex flex-wrap gap-2">
              {type.values.map(({ id, value }) => (
                <button
                  key={id}
                  type="button"
                  aria-pressed={chosen[type.id] === id}
                  onClick={() => setChosen({ ...chosen, [type.id]: id })}
                  className={cn(
                    'h-11 min-w-14 rounded-control border border-line px-4 text-body font-medium hover:bg-surface-muted',
                    chosen[type.id] === id && 'border-accent bg-accent-soft text-accent hover:bg-accent-soft',
                  )}
                >
                  {value}
                </button>
              ))}
            </div>
          </fieldset>
        ))}
        {isComplete && !variant && <p className="text-body text-danger">{t('tidakTersedia')}</p>}
        {variant && (
          <p className="flex justify-between text-body text-ink-soft">
            {t('stokVarian')}
            <span
              className={cn('numeric font-semibold text-ink', (variant.stock ?? 0) <= 0 && 'text-danger')}
            >
              {variant.stock ?? 0}
            </span>
          </p>
        )}
        <div className="flex items-center justify-between">
          <span className="text-body text-ink-soft">{t('jumlah')}</span>
          <span className="flex items-center gap-1">
            <QtyButton change="less" disabled={qty <= 1} onClick={() => setQty(qty - 1)} />
            <span className="numeric min-w-10 text-center text-section">{qty}</span>
            <QtyButton change="more" onClick={() => setQty(qty + 1)} />
          </span>
        </div>
      </div>
    </Modal>
  );
}
