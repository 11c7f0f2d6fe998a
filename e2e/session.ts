import type { BrowserContext, BrowserContextOptions, Page } from 'playwright-core';
import type { Fields } from '../backend/database.ts';
import { DEMO_SIGN_INS } from '../backend/demo/shop.ts';
import { untilLive } from './pages.ts';

export type Width = 390 | 1280;

/** The two screens that everything must look right on: a phone and a small laptop. */
export function screenOptions(width: Width): BrowserContextOptions {
  const phone = width === 390;
  return {
    viewport: phone ? { width, height: 844 } : { width, height: 800 },
    hasTouch: phone,
    isMobile: phone,
    locale: 'id-ID',
    timezoneId: 'Asia/Jakarta',
    // Drawing each frame of a movement takes much of a journey's time.
    reducedMotion: 'reduce',
  };
}

/** Opens a page and waits until it answers to taps: a prerendered page shows before it does. */
export async function openLive(context: BrowserContext, path: string): Promise<Page> {
  const page = await context.newPage();
  await page.addInitScript(() => {
    // Room for every file of the build, for `untilFetched`.
    performance.setResourceTimingBufferSize(5000);
    navigator.serviceWorker?.addEventListener('message', ({ data }) => {
      if (data?.type === 'PRECACHE_DONE') window.hasStoredFiles = true;
    });
  });
  // A page that leads elsewhere at once never loads whole.
  await page.goto(path).catch((error: Error) => {
    if (!/interrupted by another navigation|ERR_ABORTED/.test(error.message)) throw error;
  });
  await untilLive(page);
  return page;
}

/** The demo shop's people, by the first part of their email address. */
const PEOPLE = {
  owner: 'pemilik',
  admin: 'admin',
  cashier: 'kasir',
  courier: 'kurir',
  /** Of a shop of its own, which must see nothing of the first one. */
  otherOwner: 'kedua',
  /** Of a store with all special trades: a meal kitchen, a pawn shop, a bank agent, phone repair. */
  specialist: 'modul',
  operator: 'operator',
  platformOwner: 'platform',
  kalpay: 'kalpay',
};

export type Who = keyof typeof PEOPLE;

/** Signs a demo user in over the API and leaves the session on the device, as the sign-in page would. */
export async function signIn(context: BrowserContext, base: string, who: Who): Promise<void> {
  const user = DEMO_SIGN_INS.find((entry) => entry.email.startsWith(`${PEOPLE[who]}@`));
  if (!user) throw new Error(`There is no demo user "${who}", only ${Object.keys(PEOPLE).join(', ')}.`);
  const answer = await fetch(`${base}/api/v1/auth/login`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ email: user.email, password: user.password, clientId: 'official' }),
  });
  if (!answer.ok) throw new Error(`Signing in as ${user.email} failed: ${await answer.text()}`);
  const { accessToken, refreshToken } = (await answer.json()).data;
  await context.addCookies([{ name: 'accessToken', value: accessToken, url: base }]);
  // Once only: a later reload must find what the app itself has stored since.
  await context.addInitScript(
    (pair) => {
      try {
        if (localStorage.getItem('journey-signed-in')) return;
        localStorage.setItem('journey-signed-in', 'yes');
        localStorage.setItem('accessToken', pair.accessToken);
        localStorage.setItem('refreshToken', pair.refreshToken);
      } catch {
        // Frames without storage have no session.
      }
    },
    { accessToken, refreshToken },
  );
}

/** Signs in as a person does, on the sign-in page. */
export async function fillSignIn(page: Page, who: string, password = DEMO_SIGN_INS[0]!.password) {
  await page.getByLabel('Email atau No. HP').fill(who);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Masuk', exact: true }).click();
}

/** Signs somebody else in on a device, beside those who are signed in already. */
export async function addAccount(page: Page, email: string) {
  await page.goto('/login?add=1');
  await page.getByRole('heading', { name: 'Tambah akun lain' }).waitFor();
  await fillSignIn(page, email);
  await page.waitForURL('**/dashboard');
}

/**
 * Asks the backend in the name of the device's user, for what is done on a screen that is not tried, or by people
 * who have none here: `askBackend(page, 'POST /orders', order)`.
 */
export function askBackend(page: Page, request: string, body?: object): Promise<Fields> {
  return page.evaluate(
    async ([method, path, content]) => {
      const answer = await fetch(`/api/v1${path}`, {
        method,
        headers: {
          'Content-Type': 'application/json',
          Authorization: `Bearer ${localStorage.getItem('accessToken')}`,
        },
        body: content,
      });
      const { message, data } = await answer.json();
      if (!answer.ok) throw new Error(message);
      return data;
    },
    [...request.split(' '), body && JSON.stringify(body)],
  );
}

/** An operator enters the demo shop, at the given screen. */
export async function visitStore(page: Page, path: string): Promise<void> {
  const { accessToken, refreshToken } = await askBackend(
    page,
    'POST /platform/stores/toko-berkah/impersonate',
  );
  await page.evaluate(
    (pair) => {
      localStorage.setItem('accessToken', pair.accessToken);
      localStorage.setItem('refreshToken', pair.refreshToken);
    },
    { accessToken, refreshToken },
  );
  await page.goto(path);
  await page.getByText('masuk sebagai Toko Berkah').waitFor();
}
