import type { ProductEntries } from '#catalog/productForm/productEntries.ts';

/** Under these names the entries of the two ways to add products are kept while they are typed. */
export const KEPT = {
  form: 'new-product',
  photos: 'new-product-photos',
  bulk: 'new-products',
  // Apart: where the device has no room for all of them, the rows are still there.
  bulkPhotos: 'new-products-photos',
};

type Change = Partial<ProductEntries>;

export interface ProductCardProps {
  form: ProductEntries;
  set: (changed: Change | ((before: ProductEntries) => Change)) => void;
}
