import { useMemo } from 'react';
import { POS_PRODUCTS } from '#offline/offlineRecords.ts';
import { useKeptQuery } from '#offline/useKeptQuery.ts';
import { POS_KEYS, type PosBundle, type PosCategory, type PosProduct, posApi } from '#pos/posApi.ts';
import { bundleRow, categoryTree, findRowByCode, productRow } from '#pos/products/posCatalog.ts';

const NO_PRODUCTS: PosProduct[] = [];
const NO_BUNDLES: PosBundle[] = [];
const NO_CATEGORIES: PosCategory[] = [];

async function readCategories(): Promise<PosCategory[]> {
  const answer = await posApi.getCategories();
  return Array.isArray(answer) ? answer : answer.data;
}

const byId = <T extends { id: string }>(records: readonly T[]) =>
  new Map(records.map((record) => [record.id, record]));

/** What the cashier sells. */
export function usePosCatalog() {
  const productQuery = useKeptQuery({
    queryKey: POS_KEYS.products,
    copyKey: POS_PRODUCTS,
    read: posApi.getPosProducts,
    staleTime: 60_000,
  });
  const bundleQuery = useKeptQuery({
    queryKey: POS_KEYS.bundles,
    copyKey: 'pos-bundles',
    read: posApi.getPosBundles,
    staleTime: 60_000,
  });
  const { data: categories = NO_CATEGORIES } = useKeptQuery({
    queryKey: POS_KEYS.categories,
    copyKey: 'pos-categories',
    read: readCategories,
    staleTime: 120_000,
  });

  const products = productQuery.data ?? NO_PRODUCTS;
  const bundles = bundleQuery.data ?? NO_BUNDLES;
  const productById = useMemo(() => byId(products), [products]);
  const bundleById = useMemo(() => byId(bundles), [bundles]);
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
      isLoadingProducts,
      /** Neither an answer nor a copy on the device. */
      hasFailed,
      readAgain: () => void refetch(),
      getFullProduct: (id: string) => productById.get(id),
      getBundle: (id: string) => bundleById.get(id),
      categoryOf: (productId: string) => productById.get(productId)?.categoryId ?? '',
      findProductByCode: (code: string) => findRowByCode(rows, code),
    }),
    [rows, categories, tree, isLoadingProducts, hasFailed, refetch, productById, bundleById],
  );
}

export type PosCatalog = ReturnType<typeof usePosCatalog>;
