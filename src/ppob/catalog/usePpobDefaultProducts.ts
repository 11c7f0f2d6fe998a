import { useQuery } from '@tanstack/react-query';
import { formatNumber } from '#core/format.ts';
import {
  DEFAULT_PRODUCTS_KEY,
  type DefaultProductChange,
  defaultProductsApi,
} from '#ppob/catalog/defaultProducts.ts';
import type { ProductStatus } from '#ppob/catalog/ppobCatalog.ts';
import { toast } from '#ui/toast.ts';
import { useWrite } from '#ui/useRecordWrites.ts';
import { useRowUpdate } from '#ui/useRowUpdate.ts';

const NONE: never[] = [];

/** The products that stores see, and the operators' changes to them. */
export function usePpobDefaultProducts() {
  const { data: rows = NONE } = useQuery({
    queryKey: DEFAULT_PRODUCTS_KEY,
    queryFn: defaultProductsApi.list,
  });
  const update = useRowUpdate(
    DEFAULT_PRODUCTS_KEY,
    ({ id, body }: { id: string; body: DefaultProductChange }) => defaultProductsApi.update(id, body),
    { failed: 'Gagal menyimpan produk' },
  );
  const bulkStatus = useWrite(async ({ ids, status }: { ids: string[]; status: ProductStatus }) => {
    const done = await defaultProductsApi.bulkStatus(ids, status);
    const how = done.status === 'active' ? 'diaktifkan' : 'dinonaktifkan';
    const skipped =
      done.dilewati > 0 ? `, ${formatNumber(done.dilewati)} dilewati (belum punya jalur aktif)` : '';
    toast.success(`${formatNumber(done.diubah)} produk ${how}${skipped}`);
  }, DEFAULT_PRODUCTS_KEY);
  return { rows, update, bulkStatus };
}

/** What can be done with the suppliers behind one product. */
export function useRouteWrites(productId: string) {
  const attach = useWrite(
    (sourcingId: string) => defaultProductsApi.attachRoute(productId, sourcingId),
    DEFAULT_PRODUCTS_KEY,
    { done: 'Jalur ditambahkan', untilRead: true },
  );
  const detach = useWrite(defaultProductsApi.detachRoute, DEFAULT_PRODUCTS_KEY, {
    done: 'Jalur dilepas',
    untilRead: true,
  });
  const reorder = useWrite(
    (sourcingIds: string[]) => defaultProductsApi.reorderRoutes(productId, sourcingIds),
    DEFAULT_PRODUCTS_KEY,
    { untilRead: true },
  );
  return { attach, detach, reorder, busy: attach.isPending || detach.isPending || reorder.isPending };
}
