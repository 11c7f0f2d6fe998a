import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: { tanpaKoneksi: 'Tidak ada koneksi internet. Periksa jaringan, lalu coba lagi.' },
  en: { tanpaKoneksi: 'No internet connection. Check your network, then try again.' },
} satisfies TextDictionary;

/** No answer came. The browser's words for that are English, and differ from browser to browser. */
export function isConnectionFailure(failure: unknown): boolean {
  return failure instanceof TypeError || failure instanceof DOMException;
}

/** What a screen says about a failure: the backend's own words, or that there is no connection. */
export function useFailureText(): (failure: unknown, otherwise: string) => string {
  const t = useT(TEXTS);
  return (failure, otherwise) => {
    if (isConnectionFailure(failure)) return t('tanpaKoneksi');
    return (failure instanceof Error && failure.message) || otherwise;
  };
}
