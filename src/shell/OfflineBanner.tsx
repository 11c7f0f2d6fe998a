import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: { bannerText: 'Mode Offline. Fitur terbatas. Transaksi tetap bisa & akan ter-sync saat online.' },
  en: { bannerText: 'Offline Mode. Limited features. Transactions still work & will sync when online.' },
} satisfies TextDictionary;

/** Shown while the shop works without a network. */
export function OfflineBanner() {
  const t = useT(TEXTS);
  return (
    <p
      role="status"
      className="flex shrink-0 items-center gap-2 bg-warning-soft px-4 py-2 text-small font-semibold text-warning md:px-6"
    >
      <span aria-hidden className="size-2 shrink-0 rounded-full bg-warning" />
      {t('bannerText')}
    </p>
  );
}
