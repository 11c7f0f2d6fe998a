import { PriceRuleForm } from '#promotions/PriceRuleForm.tsx';

export default function PriceRuleNewPage() {
  return <PriceRuleForm />;
}
