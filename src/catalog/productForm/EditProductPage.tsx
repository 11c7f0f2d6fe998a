import { ProductForm } from '#catalog/productForm/ProductForm.tsx';
import { PRODUCTS_KEY, type Product, productsApi } from '#catalog/products.ts';
import { isNotFound } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    produk: 'Produk',
    edit: 'Edit Produk',
    tidakDitemukan: 'Produk tidak ditemukan',
    kembali: 'Kembali ke daftar produk',
  },
  en: {
    produk: 'Products',
    edit: 'Edit Product',
    tidakDitemukan: 'Product not found',
    kembali: 'Back to product list',
  },
} satisfies TextDictionary;

const EmptyState = lazyPart(async () => (await import('#ui/EmptyState.tsx')).EmptyState);

/** None when it was deleted: to try again would be in vain. */
async function findProduct(id: string): Promise<{ product?: Product }> {
  try {
    return { product: await productsApi.get(id) };
  } catch (failure) {
    if (isNotFound(failure)) return {};
    throw failure;
  }
}

export default function EditProductPage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={PRODUCTS_KEY}
      load={findProduct}
      notFound={t('tidakDitemukan')}
      title={t('edit')}
      parentLabel={t('produk')}
      parentHref="/products"
    >
      {({ product }, keptAs) =>
        product ? (
          <ProductForm product={product} keptAs={keptAs} />
        ) : (
          <EmptyState
            illus="search"
            title={t('tidakDitemukan')}
            action={{ label: t('kembali'), href: '/products' }}
          />
        )
      }
    </LoadedForm>
  );
}
