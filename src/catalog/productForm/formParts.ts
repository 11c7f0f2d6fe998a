import type { ProductEntries } from '#catalog/productForm/productEntries.ts';

type Change = Partial<ProductEntries>;

export interface ProductCardProps {
  form: ProductEntries;
  set: (changed: Change | ((before: ProductEntries) => Change)) => void;
}
