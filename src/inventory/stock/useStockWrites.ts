import { PRODUCTS_KEY } from '#catalog/products.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { rawMaterialsApi } from '#inventory/rawMaterials.ts';
import { MUTATIONS_KEY } from '#inventory/stock/stockMutations.ts';
import {
  RAW_STOCKS_KEY,
  STOCKS_KEY,
  type StockAdjustment,
  type StockItem,
  stockApi,
} from '#inventory/stock/stocks.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    diperbarui: 'Stok berhasil diperbarui',
    gagal: 'Gagal memperbarui stok',
    dipindahkan: 'Stok berhasil dipindahkan',
    gagalPindah: 'Gagal memindahkan stok',
  },
  en: {
    diperbarui: 'Stock updated successfully',
    gagal: 'Failed to update stock',
    dipindahkan: 'Stock transferred successfully',
    gagalPindah: 'Failed to transfer stock',
  },
} satisfies TextDictionary;

/** Raw materials know only their whole stock: it is read just before, or a sale meanwhile would be undone. */
async function adjustMaterial(id: string, { qty, type }: StockAdjustment, counted?: number): Promise<void> {
  const { stock } = await rawMaterialsApi.get(id);
  const next = type === 'adjustment' && counted !== undefined ? counted : stock + qty;
  await rawMaterialsApi.update(id, { stock: Math.max(0, next) });
}

export interface Adjusting {
  item: StockItem;
  change: StockAdjustment;
  /** The stock that was found in a count. */
  counted?: number;
}

export function useStockWrites() {
  const t = useT(TEXTS);
  const alsoChanges = [RAW_STOCKS_KEY, MUTATIONS_KEY, PRODUCTS_KEY];
  return {
    adjust: useWrite(
      ({ item, change, counted }: Adjusting) =>
        item.unit ? adjustMaterial(item.id, change, counted) : stockApi.adjust(item.id, change),
      STOCKS_KEY,
      { done: t('diperbarui'), failed: t('gagal'), alsoChanges },
    ),
    transfer: useWrite(stockApi.transfer, STOCKS_KEY, {
      done: t('dipindahkan'),
      failed: t('gagalPindah'),
      alsoChanges,
    }),
  };
}
