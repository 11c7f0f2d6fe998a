import { useQuery } from '@tanstack/react-query';
import { formatNumber } from '#core/format.ts';
import { type PpobBulkItem, type PpobChange, type PpobProduct, ppobStoreApi } from '#ppob/ppobStore.ts';
import { toast } from '#ui/toast.ts';
import { useWrite } from '#ui/useRecordWrites.ts';
import { useRowUpdate } from '#ui/useRowUpdate.ts';

export const PPOB_STORE_CATALOG_KEY = ['ppob-store-catalog'];

/** Margin and price follow each other over the same buy price. */
function shownWith({ cost }: PpobProduct, change: PpobChange): Partial<PpobProduct> {
  if (change.margin !== undefined) return { margin: change.margin, price: cost + change.margin };
  if (change.price !== undefined) return { margin: change.price - cost, price: change.price };
  return change;
}

/** All digital products that the store may sell, and its changes to them. */
export function usePpobStoreCatalog() {
  const { data: products = [] } = useQuery({
    queryKey: PPOB_STORE_CATALOG_KEY,
    queryFn: ppobStoreApi.list,
  });
  const update = useRowUpdate(
    PPOB_STORE_CATALOG_KEY,
    ({ id, body }: { id: string; body: PpobChange }) => ppobStoreApi.update({ productId: id, ...body }),
    { failed: 'Gagal menyimpan produk PPOB', shows: shownWith },
  );
  const bulk = useWrite(async (items: PpobBulkItem[]) => {
    const { updated } = await ppobStoreApi.bulk(items);
    toast.success(`${formatNumber(updated)} produk diperbarui`);
  }, PPOB_STORE_CATALOG_KEY);
  return { products, update, bulk };
}
