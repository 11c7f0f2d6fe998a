import { DiscountForm } from '#pricing/DiscountForm.tsx';

export default function DiscountNewPage() {
  return <DiscountForm />;
}
