import { useCategories } from '#catalog/useCategories.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { chosenCategories } from '#pricing/categoryScope.ts';
import type { ScopeFields } from '#promotions/scopeChoice.ts';

const TEXTS = {
  id: {
    semua: 'Semua produk',
    kategori: '1 kategori',
    nKategori: '{n} kategori',
    produk: '1 produk',
    nProduk: '{n} produk',
  },
  en: {
    semua: 'All products',
    kategori: '1 category',
    nKategori: '{n} categories',
    produk: '1 product',
    nProduk: '{n} products',
  },
} satisfies TextDictionary;

/** What a campaign or a price rule covers, in two words: "3 kategori". */
export function useScopeText(): (record: ScopeFields) => string {
  const t = useT(TEXTS);
  const { categories } = useCategories();
  return ({ scope, scopeIds }) => {
    if (scope === 'all') return t('semua');
    const isCategory = scope === 'category';
    const n = (isCategory ? chosenCategories(scopeIds, categories) : scopeIds).length;
    if (isCategory) return t(n === 1 ? 'kategori' : 'nKategori', { n });
    return t(n === 1 ? 'produk' : 'nProduk', { n });
  };
}
