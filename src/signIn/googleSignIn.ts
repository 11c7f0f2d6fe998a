import { buildSettings } from '#core/buildSettings.ts';

/** The parts of the Google sign-in client that we call. */
interface GoogleIdentity {
  initialize: (options: { client_id: string; callback: (answer: { credential: string }) => void }) => void;
  renderButton: (parent: HTMLElement, look: Record<string, string | number>) => void;
}

const CLIENT_SCRIPT = 'https://accounts.google.com/gsi/client';

const loadedClient = () =>
  (window as unknown as { google?: { accounts: { id: GoogleIdentity } } }).google?.accounts.id;

function loadClient(): Promise<GoogleIdentity> {
  return new Promise((resolve, reject) => {
    const present = loadedClient();
    if (present) {
      resolve(present);
      return;
    }
    const script = document.createElement('script');
    script.src = CLIENT_SCRIPT;
    script.onload = () => {
      const client = loadedClient();
      if (client) resolve(client);
      else reject(new Error('Login Google tidak tersedia.'));
    };
    script.onerror = () => {
      script.remove();
      reject(new Error('Login Google tidak bisa dibuka. Periksa koneksi internet Anda.'));
    };
    document.head.append(script);
  });
}

/**
 * Puts Google's own button into a place: its prompt would stay shut for hours once somebody has closed it.
 * Fails with a sentence for the user.
 */
export async function showGoogleButton(
  place: HTMLElement,
  lang: string,
  onCredential: (credential: string) => void,
): Promise<void> {
  const client = await loadClient();
  client.initialize({
    client_id: buildSettings.googleClientId,
    callback: (answer) => onCredential(answer.credential),
  });
  client.renderButton(place, {
    theme: 'outline',
    size: 'large',
    text: 'signin_with',
    // As wide as the form, which Google allows up to here. The place itself is hidden while it is empty.
    width: Math.min(place.parentElement!.clientWidth, 400),
    locale: lang,
  });
}
