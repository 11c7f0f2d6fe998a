import { useLang } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

export function LanguageToggle() {
  const { lang, setLang } = useLang();
  return (
    <button
      type="button"
      aria-label="Toggle language"
      title={lang === 'id' ? 'Switch to English' : 'Ganti ke Bahasa Indonesia'}
      onClick={() => setLang(lang === 'id' ? 'en' : 'id')}
      className="flex h-11 items-center gap-1.5 rounded-control px-2 text-small font-semibold text-ink-soft hover:bg-surface-muted"
    >
      <Icon name="solar:global-linear" />
      {lang.toUpperCase()}
    </button>
  );
}
