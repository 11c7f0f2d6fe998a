import { useQuery } from '@tanstack/react-query';
import { PRODUCTS_KEY, type Product, type ProductVariant, productsApi } from '#catalog/products.ts';
import { formatNumber, formatRupiah, formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { varian: 'Varian', habis: 'Habis', stok: 'Stok', gagal: 'Gagal memuat varian' },
  en: { varian: 'Variant', habis: 'Out of stock', stok: 'Stock', gagal: 'Failed to load variants' },
} satisfies TextDictionary;

/** From so few on the stock of a variant stands out. */
const FEW = 5;

function useVariants({ id }: Product) {
  return useQuery({
    queryKey: [...PRODUCTS_KEY, 'variants', id],
    queryFn: () => productsApi.listVariants(id),
  });
}

function TryAgain({ query }: { query: ReturnType<typeof useVariants> }) {
  const t = useT(TEXTS);
  return (
    <Button small icon="solar:refresh-linear" busy={query.isFetching} onClick={() => void query.refetch()}>
      {t('gagal')}
    </Button>
  );
}

export function variantRowLabel({ variantValues, sku }: ProductVariant): string | undefined {
  return variantValues.map(({ value }) => value).join(' / ') || sku || undefined;
}

/** Where a variant has no amount of its own, the product's applies. */
const amount = (own?: number | null, shared?: number | null, format = formatRupiahTight) =>
  own || shared ? format((own || shared)!) : '–';

/** A product's variants under its row, in the table's columns. */
export function VariantRows({ product }: { product: Product }) {
  const t = useT(TEXTS);
  const variants = useVariants(product);
  const cell = 'px-2.5';

  if (variants.isPending)
    return [1, 2].map((row) => (
      <tr key={row} className="h-11 bg-surface-muted">
        <td className="col-span-full px-5">
          <span className="block h-3 w-1/3 animate-pulse rounded-full bg-surface-sunken" />
        </td>
      </tr>
    ));
  if (!variants.data)
    return (
      <tr className="bg-surface-muted">
        <td className="col-span-full py-2 pl-10">
          <TryAgain query={variants} />
        </td>
      </tr>
    );
  return variants.data.map((variant) => {
    const label = variantRowLabel(variant) ?? t('varian');
    return (
      <tr key={variant.id} className="h-11 bg-surface-muted text-small text-ink-soft">
        <td className="sticky left-0 z-1 bg-inherit pl-10">
          <span className="flex items-center gap-2">
            <Icon name="solar:arrow-right-down-linear" className="size-4 text-ink-faint" />
            {label}
          </span>
        </td>
        <td className="pl-2.5">{variant.sku && variant.sku !== label ? variant.sku : '–'}</td>
        <td className={cell}>–</td>
        <td className={`numeric ${cell} text-right`}>{amount(variant.price, product.price)}</td>
        <td className={`numeric ${cell} text-right`}>{amount(variant.costPrice, product.costPrice)}</td>
        <td className={`numeric ${cell} text-right`}>
          <StockBadge stock={variant.stock} />
        </td>
      </tr>
    );
  });
}

function StockBadge({ stock }: { stock: number | null }) {
  const t = useT(TEXTS);
  if (stock === null) return '–';
  if (stock === 0) return <b className="text-danger">{t('habis')}</b>;
  return stock <= FEW ? <span className="text-orange">{formatNumber(stock)} ⚠</span> : formatNumber(stock);
}

/** The same under a product's card on a phone. */
export function VariantList({ product }: { product: Product }) {
  const t = useT(TEXTS);
  const variants = useVariants(product);
  return (
    <ul className="bg-surface-muted">
      {variants.isError && !variants.data && (
        <li className="py-2 pl-17">
          <TryAgain query={variants} />
        </li>
      )}
      {variants.data?.map((variant) => (
        <li key={variant.id} className="flex min-h-11 items-center gap-3 py-2 pr-4 pl-17 text-small">
          <span className="min-w-0 flex-1">
            {variantRowLabel(variant) ?? t('varian')}
            {variant.variantValues.length > 0 && variant.sku && (
              <span className="block truncate text-ink-soft">{variant.sku}</span>
            )}
          </span>
          <span className="numeric text-right">
            {amount(variant.price, product.price, formatRupiah)}
            <span className="block text-ink-soft">
              {t('stok')}: {formatNumber(variant.stock)}
            </span>
          </span>
        </li>
      ))}
    </ul>
  );
}
