import { BundleForm } from '#catalog/bundles/BundleForm.tsx';
import { BUNDLES_KEY, bundlesApi } from '#catalog/bundles/bundles.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { LoadedForm } from '#ui/forms/LoadedForm.tsx';

const TEXTS = {
  id: { bundel: 'Bundel / Paket', edit: 'Edit Bundle', tidakDitemukan: 'Bundle tidak ditemukan' },
  en: { bundel: 'Bundles / Packages', tidakDitemukan: 'Bundle not found' },
} satisfies TextDictionary;

export default function EditBundlePage() {
  const t = useT(TEXTS);
  return (
    <LoadedForm
      queryKey={BUNDLES_KEY}
      load={bundlesApi.get}
      notFound={t('tidakDitemukan')}
      title={t('edit')}
      parentLabel={t('bundel')}
      parentHref="/bundel"
    >
      {(bundle, keptAs) => <BundleForm bundle={bundle} keptAs={keptAs} />}
    </LoadedForm>
  );
}
