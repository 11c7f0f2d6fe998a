import { NAV_LABELS_EN } from '#access/menuLinks.ts';
import { useLang } from '#core/lang.tsx';

/** Gives a menu text in the current language, by an entry's key or a section's title. */
export function useNavLabel(): (key: string, fallback: string) => string {
  const { lang } = useLang();
  return (key, fallback) => (lang === 'en' && NAV_LABELS_EN[key]) || fallback;
}
