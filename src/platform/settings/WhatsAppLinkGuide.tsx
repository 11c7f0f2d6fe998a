import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    menyiapkan: 'Menyiapkan QR…',
    service: 'pastikan service wa-gateway berjalan.',
    cara: 'Cara menautkan (sekali saja):',
    langkah1: 'Buka WhatsApp di HP nomor khusus.',
    langkah2: 'Menu Perangkat Tertaut → Tautkan Perangkat.',
    langkah3: 'Scan QR di samping. Status berubah menjadi Terhubung otomatis.',
    awas: 'Gunakan nomor khusus (bukan pribadi). Mengirim WA via cara tak resmi berisiko terblokir bila volume tinggi.',
  },
  en: {
    menyiapkan: 'Preparing QR…',
    service: 'make sure the wa-gateway service is running.',
    cara: 'How to link (once only):',
    langkah1: 'Open WhatsApp on the dedicated phone number.',
    langkah2: 'Menu Linked Devices → Link a Device.',
    langkah3: 'Scan the QR on the side. Status will change to Connected automatically.',
    awas: 'Use a dedicated number (not personal). Sending WA via unofficial methods risks being blocked at high volume.',
  },
} satisfies TextDictionary;

/** How a phone is linked to the gateway, with the code that it scans. */
export function WhatsAppLinkGuide({ qr }: { qr?: string | null }) {
  const t = useT(TEXTS);
  return (
    <div className="flex flex-wrap gap-5">
      {qr ? (
        <img
          src={qr}
          alt="QR WhatsApp"
          width={208}
          height={208}
          className="rounded-control border border-line"
        />
      ) : (
        <div className="flex size-52 flex-col items-center justify-center gap-1 rounded-control border border-dashed border-line p-4 text-center text-small text-ink-soft">
          <p className="font-semibold">{t('menyiapkan')}</p>
          <p>{t('service')}</p>
        </div>
      )}
      <div className="flex min-w-60 flex-1 flex-col gap-2">
        <p className="font-semibold">{t('cara')}</p>
        <ol className="flex list-decimal flex-col gap-1 pl-5 text-ink-soft">
          <li>{t('langkah1')}</li>
          <li>{t('langkah2')}</li>
          <li>{t('langkah3')}</li>
        </ol>
        <p className="flex gap-2 text-small text-warning">
          <Icon name="solar:danger-triangle-linear" className="size-4" />
          {t('awas')}
        </p>
      </div>
    </div>
  );
}
