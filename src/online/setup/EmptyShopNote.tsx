import { useQuery } from '@tanstack/react-query';
import { Link } from 'react-router';
import { PRODUCTS_KEY, productsApi } from '#catalog/products.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: {
    kosong: 'Belum ada produk yang dijual online, jadi pembeli melihat toko kosong.',
    pilih: 'Pilih produk',
  },
  en: {
    kosong: 'No product is sold online yet, so buyers see an empty shop.',
    pilih: 'Choose products',
  },
} satisfies TextDictionary;

/** An open shop takes orders only for products that were put online. */
export function EmptyShopNote() {
  const t = useT(TEXTS);
  const { data } = useQuery({
    queryKey: [...PRODUCTS_KEY, 'any-online'],
    queryFn: () => productsApi.list({ isOnline: 'true', limit: 1 }),
  });
  if (data?.meta.total !== 0) return null;
  return (
    <p className="flex items-center gap-3 rounded-control bg-warning-soft pl-4 text-small">
      <span className="flex-1 py-3">{t('kosong')}</span>
      <Link to="/products" className="flex h-11 items-center px-4 font-semibold text-accent">
        {t('pilih')}
      </Link>
    </p>
  );
}
