import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: { nanti: 'Bisa diatur setelah toko online dibuka.', daftar: 'Daftar Toko Online' },
  en: { nanti: 'Can be set once the online store is open.', daftar: 'Register Online Store' },
} satisfies TextDictionary;

/** For what belongs to the online shop of a store that has none: storing it would count as the opening. */
export function AfterOpeningNote() {
  const t = useT(TEXTS);
  return (
    <p className="text-small text-ink-soft">
      {t('nanti')}{' '}
      <Link to="/online-onboarding" className="font-semibold text-accent underline">
        {t('daftar')}
      </Link>
    </p>
  );
}
