import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { ErrorState } from '#ui/ErrorState.tsx';

const TEXTS = {
  id: { akunGagal: 'Data akun belum termuat. Periksa koneksi internet Anda.' },
  en: { akunGagal: 'Your account could not be loaded. Check your internet connection.' },
} satisfies TextDictionary;

/** The sign-in is stored, but nobody answered who it belongs to, or the backend doesn't let that one in. */
export function AccountMissing() {
  const t = useT(TEXTS);
  const { refusal } = useAuth();
  return <ErrorState message={refusal ?? t('akunGagal')} onRetry={() => location.reload()} />;
}
