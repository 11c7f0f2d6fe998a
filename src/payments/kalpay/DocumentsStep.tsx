import { DocUploader } from '#payments/kalpay/DocUploader.tsx';
import type { KalpayMerchant } from '#payments/kalpay.ts';

export function DocumentsStep({ merchant }: { merchant: KalpayMerchant }) {
  const { requiredDocs = [], optionalDocs = [], documents = {} } = merchant;
  const papers = (types: string[]) => (
    <ul className="-my-3">
      {types.map((type) => (
        <DocUploader key={type} docType={type} doc={documents[type]} />
      ))}
    </ul>
  );
  return (
    <>
      {papers(requiredDocs)}
      {optionalDocs.length > 0 && (
        <>
          <h3 className="border-t border-line pt-4 text-small font-semibold text-ink-soft">
            Dokumen tambahan (opsional)
          </h3>
          {papers(optionalDocs)}
        </>
      )}
    </>
  );
}
