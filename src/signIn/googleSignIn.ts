import { buildSettings } from '#core/buildSettings.ts';

/** The parts of the Google sign-in client that we call. */
interface GoogleIdentity {
  initialize: (options: { client_id: string; callback: (answer: { credential: string }) => void }) => void;
  prompt: (listener: (moment: { isNotDisplayed(): boolean; isSkippedMoment(): boolean }) => void) => void;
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

/** Asks Google who this is. Fails with a sentence for the user. */
export async function requestGoogleCredential(): Promise<string> {
  const client = await loadClient();
  return new Promise((resolve, reject) => {
    client.initialize({
      client_id: buildSettings.googleClientId,
      callback: (answer) => resolve(answer.credential),
    });
    client.prompt((moment) => {
      if (moment.isNotDisplayed() || moment.isSkippedMoment())
        reject(new Error('Login Google dibatalkan. Coba lagi, atau masuk dengan email.'));
    });
  });
}
