import { type TextDictionary, useT } from '#core/lang.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';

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
    pageTitle: 'Printer',
    pageSubtitle: 'Select a connection SDK and connect a printer to print receipts',
  },
} satisfies TextDictionary;

export default function PrinterPage() {
  const t = useT(TEXTS);
  return (
    <>
      <TopbarTitle>
        <div>
          <h1 className="text-title">{t('pageTitle')}</h1>
          <p className="hidden text-small font-normal text-ink-soft lg:block">{t('pageSubtitle')}</p>
        </div>
      </TopbarTitle>
      <div className="mx-auto flex w-full max-w-2xl flex-col gap-3 pb-4">
        <div className="md:hidden">
          <h1 className="text-title">{t('pageTitle')}</h1>
          <p className="text-small text-ink-soft">{t('pageSubtitle')}</p>
        </div>
        <PrinterSetup />
      </div>
    </>
  );
}
