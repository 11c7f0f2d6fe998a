import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { startBackend } from '../backend/server.ts';
import { filmCamera, filmLabels, SHOP_LABELS } from '../e2e/labels.ts';
import { buildPart } from '../e2e/part.ts';
import { openLive, screenOptions } from '../e2e/session.ts';
import { launchBrowser } from '../scripts/browser.ts';
import { median } from './median.ts';

/** Runs in the page: the time from each new picture to the code in it. */
async function timeEach(seconds: number): Promise<number[]> {
  const video = document.querySelector('video')!;
  const pictures: number[] = [];
  const look = () => {
    pictures.push(performance.now());
    video.requestVideoFrameCallback(look);
  };
  video.requestVideoFrameCallback(look);
  await new Promise((done) => setTimeout(done, seconds * 1000));
  return pictures.flatMap((shown) => {
    const before = window.scans.findLast(({ at }) => at < shown)?.text;
    const scan = window.scans.find(({ at, text }) => at >= shown && text !== before);
    return scan && scan.at < shown + 1000 ? [scan.at - shown] : [];
  });
}

export default async function bench() {
  const folder = join(import.meta.dirname, `../.cache/scanner-${process.pid}`);
  const film = `${folder}/labels.y4m`;
  await buildPart('scannerApp.tsx', folder);
  await filmLabels(film, SHOP_LABELS);
  const backend = await startBackend({ port: 0, data: ':memory:', clientDir: folder, quiet: true });
  const browser = await launchBrowser({ args: filmCamera(film) });
  try {
    const context = await browser.newContext({ ...screenOptions(390), baseURL: backend.url });
    const page = await openLive(context, '/?continuous');
    await page.getByText('Pindai').click();
    await page.waitForFunction(() => window.scans.length > 0);
    const times = await page.evaluate(timeEach, 2 * SHOP_LABELS.length);
    const value = times.length > 0 ? median(times) : Number.POSITIVE_INFINITY;
    return [{ name: 'Scanner: label held still until it is read', value, unit: 'ms', budget: 300 }];
  } finally {
    await browser.close();
    await backend.close();
    rmSync(folder, { recursive: true, force: true });
  }
}
