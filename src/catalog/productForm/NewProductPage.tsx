import { ProductForm } from '#catalog/productForm/ProductForm.tsx';

export default function NewProductPage() {
  return <ProductForm />;
}
