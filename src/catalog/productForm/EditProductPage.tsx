import { ProductForm } from '#catalog/productForm/ProductForm.tsx';
import { PRODUCTS_KEY, productsApi } from '#catalog/products.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';

const TEXTS = {
  id: { produk: 'Produk', edit: 'Edit Produk', tidakDitemukan: 'Produk tidak ditemukan' },
  en: { produk: 'Products', edit: 'Edit Product', tidakDitemukan: 'Product not found' },
} satisfies TextDictionary;

export default function EditProductPage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={PRODUCTS_KEY}
      load={productsApi.get}
      notFound={t('tidakDitemukan')}
      title={t('edit')}
      parentLabel={t('produk')}
      parentHref="/products"
    >
      {(product) => <ProductForm product={product} />}
    </LoadedForm>
  );
}
