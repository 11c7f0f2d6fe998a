import { useEffect } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { PRICE_RULES_KEY, priceRulesApi } from '#promotions/priceRules.ts';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

// Comes while the record is being read.
const PriceRuleForm = lazyPart(
  async () => (await import('#promotions/PriceRuleForm.tsx')).PriceRuleForm,
  <LoadingState rows={4} />,
);

const TEXTS = {
  id: {
    breadcrumb: 'Harga Dinamis',
    editRule: 'Edit Aturan Harga',
    notFound: 'Aturan harga tidak ditemukan',
  },
  en: { breadcrumb: 'Dynamic Pricing', editRule: 'Edit Price Rule', notFound: 'Price rule not found' },
} satisfies TextDictionary;

export default function EditPriceRulePage() {
  const t = useT(TEXTS);
  useEffect(() => PriceRuleForm.preload(), []);
  return (
    <LoadedForm
      queryKey={PRICE_RULES_KEY}
      load={priceRulesApi.get}
      notFound={t('notFound')}
      title={t('editRule')}
      parentLabel={t('breadcrumb')}
      parentHref="/harga-dinamis"
    >
      {(rule, keptAs) => <PriceRuleForm rule={rule} keptAs={keptAs} />}
    </LoadedForm>
  );
}
