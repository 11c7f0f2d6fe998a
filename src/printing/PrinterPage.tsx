import { type TextDictionary, useT } from '#core/lang.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { PageHead } from '#ui/PageHead.tsx';

const PrinterSetup = lazyPart(
  async () => (await import('#printing/PrinterSetup.tsx')).PrinterSetup,
  <LoadingState rows={6} />,
);

const TEXTS = {
  id: {
    pageTitle: 'Printer',
    pageSubtitle: 'Pilih SDK koneksi dan hubungkan printer untuk cetak struk',
  },
  en: {
    pageSubtitle: 'Select a connection SDK and connect a printer to print receipts',
  },
} satisfies TextDictionary;

export default function PrinterPage() {
  const t = useT(TEXTS);
  return (
    <div className="flex flex-col gap-4">
      <PageHead title={t('pageTitle')} description={t('pageSubtitle')} />
      <div className="mx-auto flex w-full max-w-2xl flex-col gap-3 pb-4">
        <PrinterSetup />
      </div>
    </div>
  );
}
