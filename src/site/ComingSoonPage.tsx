import { type TextDictionary, useT } from '#core/lang.tsx';
import { Illustration } from '#ui/Illustration.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: {
    title: 'Segera Hadir',
    desc: 'Fitur ini sedang dalam pengembangan. Silakan cek kembali nanti.',
  },
  en: {
    title: 'Coming Soon',
    desc: 'This feature is under development. Please check back later.',
  },
} satisfies TextDictionary;

/** Stands behind the menu entries that have no screen. */
export default function ComingSoonPage() {
  const t = useT(TEXTS);
  usePageTitle(t('title'));
  return (
    <div className="m-auto flex flex-col items-center py-16 text-center text-accent">
      <Illustration name="building" />
      <h1 className="mt-5 text-title text-ink">{t('title')}</h1>
      <p className="mt-1 text-ink-soft">{t('desc')}</p>
    </div>
  );
}
