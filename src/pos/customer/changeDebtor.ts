import type { QueryClient } from '@tanstack/react-query';
import { readTabRecord } from '#core/tabStorage.ts';
import { cacheGet } from '#offline/browserDb.ts';
import { POS_PRODUCTS } from '#offline/offlineRecords.ts';
import { posCartReducer } from '#pos/cart/cart.ts';
import type { DeliveryBooking, PosCartSnapshot } from '#pos/cart/cartSnapshot.ts';
import { liveBill, liveSnapshot } from '#pos/cart/liveBill.ts';
import { readLiveSale, writeLiveSale } from '#pos/cart/liveCart.ts';
import type { SaleCustomer } from '#pos/cart/saleInputs.ts';
import { POS_KEYS, type PosPricing, type PosProduct } from '#pos/posApi.ts';
import { SHIPPING_RESULT_KEY } from '#pos/tabRecords.ts';

/**
 * The cart for another customer. As on the cashier screen, a member's level may change its prices,
 * and the customer is still there when the cashier goes back.
 */
export async function changeDebtor(
  queryClient: QueryClient,
  customer: SaleCustomer,
): Promise<PosCartSnapshot | undefined> {
  const live = readLiveSale();
  if (!live) return undefined;
  const known = async <T>(queryKey: string[], copyKey: string) =>
    queryClient.getQueryData<T>(queryKey) ?? (await cacheGet<T>(copyKey)) ?? undefined;
  const [products = [], pricing] = await Promise.all([
    known<PosProduct[]>(POS_KEYS.products, POS_PRODUCTS),
    known<PosPricing>(POS_KEYS.pricing, 'pos-pricing'),
  ]);
  const { id: customerId, name: customerName, levelId: customerLevelId = null } = customer;
  const sale = {
    cart: posCartReducer(live.cart, { type: 'SET_CUSTOMER', customerId, customerName, customerLevelId }),
    inputs: { ...live.inputs, customer },
    delivery: readTabRecord<DeliveryBooking>(SHIPPING_RESULT_KEY) ?? null,
  };
  writeLiveSale(sale);
  const categories = new Map(products.map((product) => [product.id, product.categoryId]));
  return liveSnapshot(
    sale,
    liveBill(sale, (id) => categories.get(id), pricing),
  );
}
