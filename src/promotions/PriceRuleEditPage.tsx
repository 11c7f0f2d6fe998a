import { type TextDictionary, useT } from '#core/lang.tsx';
import { PriceRuleForm } from '#promotions/PriceRuleForm.tsx';
import { PRICE_RULES_KEY, priceRulesApi } from '#promotions/priceRules.ts';
import { LoadedForm } from '#ui/LoadedForm.tsx';

const TEXTS = {
  id: {
    breadcrumb: 'Harga Dinamis',
    editRule: 'Edit Aturan Harga',
    notFound: 'Aturan harga tidak ditemukan',
  },
  en: { breadcrumb: 'Dynamic Pricing', editRule: 'Edit Price Rule', notFound: 'Price rule not found' },
} satisfies TextDictionary;

export default function PriceRuleEditPage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={PRICE_RULES_KEY}
      load={priceRulesApi.get}
      notFound={t('notFound')}
      title={t('editRule')}
      parentLabel={t('breadcrumb')}
      parentHref="/harga-dinamis"
    >
      {(rule) => <PriceRuleForm rule={rule} />}
    </LoadedForm>
  );
}
