import { PriceRuleForm } from '#pricing/PriceRuleForm.tsx';

export default function PriceRuleNewPage() {
  return <PriceRuleForm />;
}
