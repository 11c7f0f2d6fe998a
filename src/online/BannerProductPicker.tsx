import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { PRODUCTS_KEY, type Product, productsApi } from '#catalog/products.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { RecordSearch } from '#ui/lists/RecordSearch.tsx';

const TEXTS = {
  id: { cari: 'Cari produk…', ganti: 'Ganti', tidakAda: 'Produk tak ditemukan' },
  en: { cari: 'Search product…', ganti: 'Change', tidakAda: 'No products found' },
} satisfies TextDictionary;

interface BannerProductPickerProps {
  /** A product's id; empty for none. */
  value: string;
  onChange: (id: string) => void;
}

/** The product that a banner leads to, among those that are sold. */
export function BannerProductPicker({ value, onChange }: BannerProductPickerProps) {
  const t = useT(TEXTS);
  const [picked, setPicked] = useState<Product>();
  const isPicked = picked?.id === value;
  const stored = useQuery({
    queryKey: [...PRODUCTS_KEY, 'banner', value],
    queryFn: () => productsApi.get(value),
    enabled: value !== '' && !isPicked,
    retry: false,
  });
  const name = isPicked ? picked.name : stored.data?.name;

  if (value && name)
    return (
      <div className="flex items-center gap-3 rounded-control border border-line bg-surface-muted py-1 pr-1 pl-3">
        {/* Tells the form that another product is a change. */}
        <input type="hidden" value={value} />
        <Icon name="solar:box-linear" className="text-ink-soft" />
        <span className="min-w-0 flex-1 truncate text-body font-semibold">{name}</span>
        {/* The search field that had the focus is gone. */}
        <Button look="ghost" autoFocus={isPicked} onClick={() => onChange('')}>
          {t('ganti')}
        </Button>
      </div>
    );
  if (stored.isLoading) return <LoadingState rows={1} />;
  return (
    <RecordSearch
      placeholder={t('cari')}
      queryKey={[...PRODUCTS_KEY, 'banner-search']}
      find={async (search) => (await productsApi.list({ search, limit: 8, status: 'active' })).data ?? []}
      fewestLetters={1}
      nameOf={(product) => product.name}
      details={(product) => formatRupiah(product.price)}
      nothingFound={t('tidakAda')}
      onChoose={(product) => {
        setPicked(product);
        if (product) onChange(product.id);
      }}
    />
  );
}
