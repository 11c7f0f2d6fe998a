import { BundleForm } from '#catalog/bundles/BundleForm.tsx';

export default function BundleNewPage() {
  return <BundleForm />;
}
