import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useHydrated } from '#core/queryParams.ts';
import { isNativePrint } from '#printing/nativePrint.ts';
import { PhonePrinterSetup } from '#printing/PhonePrinterSetup.tsx';
import { PrinterDemo } from '#printing/PrinterDemo.tsx';
import { PrinterSdkCard } from '#printing/PrinterSdkCard.tsx';
import { Icon } from '#ui/Icon.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';

const TEXTS = {
  id: {
    pageTitle: 'Printer',
    pageSubtitle: 'Pilih SDK koneksi dan hubungkan printer untuk cetak struk',
    peragaan: 'Ini hanya peragaan. Printer di bawah adalah contoh dan tidak ada yang dicetak.',
    aturPrinter: 'Atur printer di Pengaturan',
    printerLain: 'Printer Wi-Fi atau Bluetooth LE? Atur di Pengaturan',
    tipsJudul: 'Tips koneksi printer',
    tips1: 'Pastikan printer sudah dinyalakan',
    tips2: 'Aktifkan mode pairing/discovery di printer',
    tips3: 'Jaga jarak maks. 10 meter dari printer',
  },
  en: {
    pageTitle: 'Printer',
    pageSubtitle: 'Select a connection SDK and connect a printer to print receipts',
    peragaan: 'This is only a demonstration. The printers below are made up and nothing is printed.',
    aturPrinter: 'Set up a printer in Settings',
    printerLain: 'Wi-Fi or Bluetooth LE printer? Set it up in Settings',
    tipsJudul: 'Printer connection tips',
    tips1: 'Make sure the printer is turned on',
    tips2: 'Enable pairing/discovery mode on the printer',
    tips3: 'Stay within 10 meters of the printer',
  },
} satisfies TextDictionary;

const PRINTER_SETTINGS = '/settings?tab=printer';

export default function PrinterPage() {
  const t = useT(TEXTS);
  const hydrated = useHydrated();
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
        {hydrated ? <PrinterSetup /> : <LoadingState rows={6} />}
      </div>
    </>
  );
}

function PrinterSetup() {
  const t = useT(TEXTS);
  const isPhone = isNativePrint();
  return (
    <>
      {!isPhone && (
        <div className="rounded-card bg-warning-soft px-4 pt-3 text-small text-warning">
          <p>{t('peragaan')}</p>
          <SettingsLink text={t('aturPrinter')} />
        </div>
      )}
      <PrinterSdkCard />
      {isPhone ? <PhonePrinterSetup /> : <PrinterDemo />}
      {isPhone && <SettingsLink text={t('printerLain')} />}
      <section className="rounded-card bg-accent-soft px-4 py-3 text-small">
        <h2 className="flex items-center gap-2 font-semibold text-accent">
          <Icon name="solar:lightbulb-linear" className="size-4" />
          {t('tipsJudul')}
        </h2>
        <ul className="mt-1 list-disc pl-6 text-ink-soft">
          <li>{t('tips1')}</li>
          <li>{t('tips2')}</li>
          <li>{t('tips3')}</li>
        </ul>
      </section>
    </>
  );
}

function SettingsLink({ text }: { text: string }) {
  return (
    <Link
      to={PRINTER_SETTINGS}
      className="-my-1 flex min-h-11 w-fit items-center gap-1 text-small font-semibold text-accent"
    >
      {text}
      <Icon name="solar:alt-arrow-right-linear" className="size-4" />
    </Link>
  );
}
