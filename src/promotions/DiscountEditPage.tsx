import { type TextDictionary, useT } from '#core/lang.tsx';
import { DiscountForm } from '#promotions/DiscountForm.tsx';
import { DISCOUNTS_KEY, discountsApi } from '#promotions/discounts.ts';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';

const TEXTS = {
  id: { diskon: 'Diskon', editDiskon: 'Edit Diskon', diskonTidakDitemukan: 'Diskon tidak ditemukan' },
  en: { diskon: 'Discounts', editDiskon: 'Edit Discount', diskonTidakDitemukan: 'Discount not found' },
} satisfies TextDictionary;

export default function DiscountEditPage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={DISCOUNTS_KEY}
      load={discountsApi.get}
      notFound={t('diskonTidakDitemukan')}
      title={t('editDiskon')}
      parentLabel={t('diskon')}
      parentHref="/discounts"
    >
      {(discount, keptAs) => <DiscountForm discount={discount} keptAs={keptAs} />}
    </LoadedForm>
  );
}
