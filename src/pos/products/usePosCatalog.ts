import { useQueryClient } from '@tanstack/react-query';
import { useMemo } from 'react';
import { categoryTree } from '#catalog/categoryTree.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import { bundleRow, findRowByCode, productRow } from '#pos/products/posCatalog.ts';
import type { Shelf } from '#pos/useShelf.ts';

/** What the cashier sells. */
export function usePosCatalog(shelf: Shelf) {
  const { productQuery, bundleQuery, products, bundles, categories, lacksCategories, goods } = shelf;
  const queryClient = useQueryClient();
  // Apart, so that thousands of products are not gone through again for a few bundles.
  const productRows = useMemo(() => products.map(productRow), [products]);
  const rows = useMemo(() => [...bundles.map(bundleRow), ...productRows], [bundles, productRows]);
  const tree = useMemo(() => categoryTree(categories), [categories]);

  // Bundles stand first: coming after the products, they would push another tile under the finger.
  const awaitsBundles = bundleQuery.isPending && bundleQuery.failureCount === 0;
  const isLoadingProducts = productQuery.isPending || awaitsBundles;
  const { isLoadingError: hasFailed, refetch } = productQuery;

  // One object until something in it changes: the product side is drawn anew with it.
  return useMemo(
    () => ({
      rows,
      categories,
      categoryTree: tree,
      /** The categories could not be read. */
      lacksCategories,
      isLoadingProducts,
      /** There is neither an answer nor a copy on the device. */
      hasFailed,
      readAgain: () => void refetch(),
      /** Reads these goods anew, and them alone. */
      renew: (lines: Pick<CartItem, 'productId' | 'bundleId'>[]) =>
        void import('#pos/products/renewGoods.ts')
          .then(({ renewGoods }) => renewGoods(queryClient, lines))
          .catch(() => {}),
      ...goods,
      findProductByCode: (code: string) => findRowByCode(rows, code),
    }),
    [rows, categories, tree, lacksCategories, isLoadingProducts, hasFailed, refetch, goods, queryClient],
  );
}

export type PosCatalog = ReturnType<typeof usePosCatalog>;
