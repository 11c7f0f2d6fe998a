/** Named as in `interceptor/caching.ts`, which deletes all others. */
const STATIC_FILES = 'kalvoro-static-v3';
const VISITED_PAGES = 'kalvoro-html-v3';

/** The screens that a shop needs without a network, the most needed first. */
const PRECACHE_ROUTES = ['/dashboard', '/pos', '/products', '/online-orders', '/kas', '/orders', '/stok'];

/** The phone's steps of a sale. */
const SALE_STEPS = ['/pos/cart', '/pos/payment', '/pos/kredit', '/pos/receipt', '/pos/shipping'];

/** Draws every screen by its address. */
const ANY_SCREEN = '/__spa-fallback.html';

/** The sign-in's own, on a device that never showed it. */
const SIGN_IN_PICTURES = ['/brand/kalvoro-wordmark.png', '/brand/kalvoro-mark.png'];

const AT_A_TIME = 4;

const ANSWER_WITHIN_MS = 10_000;
const FILE_ENDINGS = /\.(js|css|woff2?|[to]tf|png|jpe?g|svg|webp|ico)(\?|$)/i;

function loadedFiles(): string[] {
  return performance
    .getEntriesByType('resource')
    .map((entry) => entry.name)
    .filter((url) => url.startsWith(location.origin) && FILE_ENDINGS.test(url));
}

/** Every file of the build on the server now, which may be newer than this page's. */
async function buildFiles(): Promise<string[]> {
  const answer = await fetch('/build-files.json', { cache: 'no-store' });
  return answer.ok ? answer.json() : [];
}

/** Some web hosts answer a missing file with a page: kept, it would stand in for the file for ever. */
async function keepFiles(cache: Cache, urls: string[]): Promise<void> {
  await Promise.all(
    urls.map(async (url) => {
      const answer = await fetch(url);
      const isPage = answer.headers.get('content-type')?.includes('text/html');
      if (!answer.ok || isPage) throw new Error(`${url} is missing`);
      await cache.put(url, answer);
    }),
  );
}

/**
 * Leaves the open screen on the device, so that a reload without a network shows it again. Screens
 * reached inside the app never came as pages, and the files of a first visit came past the interceptor.
 */
export async function keepScreen(): Promise<void> {
  const address = location.origin + location.pathname.replace(/\/+$/, '');
  const files = await caches.open(STATIC_FILES);
  const pages = await caches.open(VISITED_PAGES);
  const kept = new Set((await files.keys()).map((request) => request.url));
  const missing = loadedFiles().filter((url) => url.includes('/assets/') && !kept.has(url));
  await keepFiles(files, [...new Set(missing)]);
  // The landing page stands in for what was never opened, and stays as it came.
  if (address === location.origin || (await pages.match(address))) return;
  const page = await fetch(ANY_SCREEN, { cache: 'no-store' });
  if (page.ok) await pages.put(address, page);
}

/**
 * Leaves the whole cashier on the device, so that the first sale needs no network, nor a visit before.
 * Files that are named by their content are fetched once.
 */
export async function keepCashier(): Promise<void> {
  const files = await caches.open(STATIC_FILES);
  // The whole build stands there, and renews itself as one.
  if (await files.match(`${location.origin}/pos`)) return;
  const list = await fetch('/cashier-files.json', { cache: 'no-store' });
  const page = await fetch(ANY_SCREEN, { cache: 'no-store' });
  if (!list.ok || !page.ok) return;
  const kept = new Set((await files.keys()).map((request) => request.url));
  const wanted: string[] = (await list.json()).map((path: string) => location.origin + path);
  const missing = wanted.filter((url) => !kept.has(url));
  // A few at a time: one by one they take a minute on a slow network, all at once they hold up a sale.
  for (let i = 0; i < missing.length; i += AT_A_TIME) await keepFiles(files, missing.slice(i, i + AT_A_TIME));
  // Last, so that no page stands here without its files.
  const pages = await caches.open(VISITED_PAGES);
  for (const path of ['/pos', ...SALE_STEPS]) await pages.put(location.origin + path, page.clone());
}

async function orderFiles(): Promise<boolean> {
  const { active } = await navigator.serviceWorker.ready;
  const worker = active ?? navigator.serviceWorker.controller;
  if (!worker) return false;
  const paths = [...PRECACHE_ROUTES, ...(await buildFiles()), ...SALE_STEPS, ANY_SCREEN, ...SIGN_IN_PICTURES];
  const urls = new Set([...loadedFiles(), ...paths.map((path) => location.origin + path)]);
  worker.postMessage({ type: 'PRECACHE', urls: [...urls] });
  return true;
}

/** Has the device store what selling without a network needs; false when nothing could take the order. */
export async function precacheOffline(): Promise<boolean> {
  // A browser that refused the interceptor never gets it ready, and a dead connection never answers.
  const late = new Promise<false>((resolve) => setTimeout(resolve, ANSWER_WITHIN_MS, false));
  return Promise.race([orderFiles().catch(() => false), late]);
}

export async function clearOfflineCache(): Promise<void> {
  try {
    const names = await caches.keys();
    await Promise.all(names.filter((name) => name.startsWith('kalvoro-')).map((name) => caches.delete(name)));
  } catch {
    // What can't be deleted stays.
  }
}
