import { useMutation, useQueryClient } from '@tanstack/react-query';
import { type Product, type ProductInput, type ProductListParams, productsApi } from '#catalog/products.ts';
import type { PagedList } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { sessionScope } from '#core/tokens.ts';
import { type DeviceList, queuedWrites } from '#offline/deviceList.ts';
import { queryLocalProducts } from '#offline/engine.ts';
import { readList } from '#offline/readList.ts';
import { commonOrder } from '#ui/commonSorts.ts';
import { patchRow } from '#ui/patchRow.ts';
import { toast } from '#ui/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { usePagedList } from '#ui/usePagedList.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    diupdate: 'Produk berhasil diupdate',
    dihapus: 'Produk berhasil dihapus',
    banyakDihapus: '{n} produk berhasil dihapus',
    gagalOnline: 'Gagal mengubah status online',
  },
  en: {
    diupdate: 'Product updated successfully',
    dihapus: 'Product deleted successfully',
    gagalOnline: 'Failed to change online status',
  },
} satisfies TextDictionary;

/** Everything of products that is read with a query stands under this key, but for the cashier's own. */
export const PRODUCTS_KEY = ['products'];

const PRODUCTS: DeviceList<Product, ProductInput, ProductListParams> = {
  entity: 'product',
  // The phone app has a table of its own for them.
  local: (query) => queryLocalProducts(query) as Promise<PagedList<Product> | null>,
  searchIn: ({ name, sku, barcode }) => [name, sku, barcode].join('\n'),
  keep: (product, { categoryId, status, isOnline }) =>
    (!categoryId || product.categoryId === categoryId) &&
    (!status || product.status === status) &&
    (!isOnline || String(product.isOnline ?? false) === isOnline),
  order: {
    ...commonOrder,
    'price-asc': (a, b) => a.price - b.price,
    'price-desc': (a, b) => b.price - a.price,
  },
  provisional: (id, body) => ({
    name: '',
    price: 0,
    ...body,
    id,
    storeId: sessionScope()?.storeId ?? '',
  }),
};

export const listProducts = (params: ProductListParams) =>
  readList(PRODUCTS, params, () => productsApi.list(params));

/** A new product and changes of one, which the phone app queues when no answer comes. */
export const queuedProductWrites = queuedWrites(PRODUCTS);

/** The products as a screen searches, filters and pages them. */
export function useProducts() {
  return usePagedList({
    key: PRODUCTS_KEY,
    params: ({ search, sort, filters, page, limit }): ProductListParams => ({
      search,
      sort,
      ...filters,
      page,
      limit,
    }),
    pages: listProducts,
    filters: { categoryId: '', status: '', isOnline: '' },
  });
}

/** What a list of products changes in place. */
export function useProductWrites() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const update = useWrite(
    ({ id, body }: { id: string; body: ProductInput }) => productsApi.update(id, body),
    PRODUCTS_KEY,
    { done: t('diupdate') },
  );
  const remove = useWrite(productsApi.remove, PRODUCTS_KEY, { done: t('dihapus') });
  const removeMany = useWrite(async (ids: string[]) => {
    const { deleted } = await productsApi.removeMany(ids);
    toast.success(t('banyakDihapus', { n: deleted }));
  }, PRODUCTS_KEY);

  const mutationKey = [...PRODUCTS_KEY, 'online'];
  const setOnline = useMutation({
    mutationKey,
    mutationFn: ({ id, isOn }: { id: string; isOn: boolean }) => productsApi.update(id, { isOnline: isOn }),
    async onMutate({ id, isOn }) {
      // An answer that is already on its way would turn the switch back.
      await queryClient.cancelQueries({ queryKey: PRODUCTS_KEY });
      patchRow(queryClient, PRODUCTS_KEY, id, { isOnline: isOn });
    },
    onError(failure, { id, isOn }) {
      patchRow(queryClient, PRODUCTS_KEY, id, { isOnline: !isOn });
      toast.error(failureText(failure, t('gagalOnline')));
    },
    onSettled() {
      // The last of several switches reads the lists anew, or it would bring back the others' old places.
      if (queryClient.isMutating({ mutationKey }) === 1)
        void queryClient.invalidateQueries({ queryKey: PRODUCTS_KEY });
    },
  });
  return { update, remove, removeMany, setOnline };
}
