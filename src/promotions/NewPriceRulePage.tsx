import { PriceRuleForm } from '#promotions/PriceRuleForm.tsx';

export default function NewPriceRulePage() {
  return <PriceRuleForm />;
}
