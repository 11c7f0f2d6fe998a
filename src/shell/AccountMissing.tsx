import { type TextDictionary, useT } from '#core/lang.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';

const TEXTS = {
  id: { akunGagal: 'Data akun belum termuat. Periksa koneksi internet Anda.' },
  en: { akunGagal: 'Your account could not be loaded. Check your internet connection.' },
} satisfies TextDictionary;

/** The sign-in is stored, but nobody answered who it belongs to. */
export function AccountMissing() {
  const t = useT(TEXTS);
  return <ErrorState message={t('akunGagal')} onRetry={() => location.reload()} />;
}
