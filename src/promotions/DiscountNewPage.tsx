import { DiscountForm } from '#promotions/DiscountForm.tsx';

export default function DiscountNewPage() {
  return <DiscountForm />;
}
