import { BundleForm } from '#catalog/bundles/BundleForm.tsx';

export default function NewBundlePage() {
  return <BundleForm />;
}
