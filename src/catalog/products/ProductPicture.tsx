import { ProductThumb } from '#catalog/ProductThumb.tsx';
import { initialsOf, PRODUCT_COLOR } from '#catalog/productLook.ts';
import type { Product } from '#catalog/products.ts';

type Pictured = Pick<Product, 'name' | 'images' | 'color' | 'initials'>;

/** A product's small picture in a list. */
export function ProductPicture({ product }: { product: Pictured }) {
  return (
    <span className="block size-10 shrink-0 overflow-hidden rounded-control">
      <ProductThumb
        src={product.images?.[0]}
        alt=""
        color={product.color || PRODUCT_COLOR}
        initials={product.initials?.slice(0, 2) || initialsOf(product.name)}
      />
    </span>
  );
}
