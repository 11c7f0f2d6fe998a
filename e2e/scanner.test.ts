import { rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { describe, expect } from 'vitest';
import { launchBrowser } from '../scripts/browser.ts';
import { journey } from './journey.ts';
import { partJourney } from './kit.ts';
import { filmCamera, filmLabels, type Label, SHOP_LABELS } from './labels.ts';
import { filesStored } from './pages.ts';

declare global {
  interface Window {
    /** The state of the camera's track at each scan. */
    cameraAtScan: string[];
  }
}

/** A browser whose camera sees these labels. */
const cameraOn = (labels: Label[]) => ({
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from the pattern
    async ({}, use: (browser: Browser) => Promise<void>) => {
      const film = join(tmpdir(), `labels-${process.pid}-${labels.length}.y4m`);
      await filmLabels(film, labels);
      const browser = await launchBrowser({ args: filmCamera(film) });
      await use(browser);
      await browser.close();
      rmSync(film);
    },
    { scope: 'file' },
  ] as const,
});

const scannerJourney = partJourney('scannerApp.tsx').extend(cameraOn(SHOP_LABELS));

const codes = SHOP_LABELS.map(({ text }) => text).sort();
const scanned = (page: Page) =>
  page.evaluate(() => [...new Set(window.scans.map(({ text }) => text))].sort());

describe('the camera scanner', () => {
  scannerJourney(
    'reads every label of the shop: tilted, dim and small',
    async ({ openApp }) => {
      const page = await openApp('/?continuous');
      await page.getByText('Pindai').click();
      await expect.poll(() => scanned(page), { timeout: 90_000, interval: 500 }).toEqual(codes);
    },
    120_000,
  );

  scannerJourney('gives one code and has let go of the camera by then', async ({ openApp }) => {
    const page = await openApp('/');
    await page.evaluate(() => {
      const camera = navigator.mediaDevices;
      const open = camera.getUserMedia.bind(camera);
      camera.getUserMedia = async (wish) => {
        const stream = await open(wish);
        const { push } = window.scans;
        window.cameraAtScan = [];
        window.scans.push = (scan) => {
          window.cameraAtScan.push(stream.getTracks()[0]!.readyState);
          return push.call(window.scans, scan);
        };
        return stream;
      };
    });
    await page.getByText('Pindai').click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await page.waitForTimeout(500);
    expect(await page.evaluate(() => window.cameraAtScan)).toEqual(['ended']);
    expect(codes).toContain(await page.locator('output').textContent());
  });

  scannerJourney('says why there is no picture', async ({ openApp }) => {
    const page = await openApp('/');
    for (const [error, reason] of [
      ['NotAllowedError', 'Aktifkan izin kamera'],
      ['NotFoundError', 'Kamera tidak ditemukan'],
      ['NotReadableError', 'Gagal mengakses kamera'],
    ]) {
      await page.evaluate((name) => {
        navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', name));
      }, error);
      await page.getByText('Pindai').click();
      await page.getByRole('alert').getByText(reason!).waitFor();
      await page.goBack();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
    }
  });

  scannerJourney('says so when the camera is taken away', async ({ openApp }) => {
    const page = await openApp('/?continuous');
    await page.getByText('Pindai').click();
    await page.getByText('Kamera siap').waitFor();
    await page.evaluate(() => {
      const { srcObject } = document.querySelector('video')!;
      (srcObject as MediaStream).getTracks()[0]!.dispatchEvent(new Event('ended'));
    });
    await page.getByRole('alert').getByText('Kamera terputus.').waitFor();
  });

  scannerJourney(
    'waits for a decoder that is not on the device, and then reads',
    async ({ openApp, expectErrors }) => {
      expectErrors(/wasm|ERR_FAILED|falling back/i);
      const page = await openApp('/?continuous');
      let attempts = 0;
      await page.context().route('**/*.wasm', (route) => {
        attempts += 1;
        return route.abort();
      });
      await page.getByText('Pindai').click();
      await page.getByText('Sambungkan ke internet').waitFor();
      const [before, since] = [attempts, Date.now()];
      await page.waitForTimeout(1500);
      const attemptsASecond = ((attempts - before) * 1000) / (Date.now() - since);
      expect(attemptsASecond).toBeLessThan(10);
      await page.context().unroute('**/*.wasm');
      await expect.poll(() => scanned(page)).not.toEqual([]);
      await page.getByText('Sambungkan ke internet').waitFor({ state: 'detached' });
    },
  );

  scannerJourney("goes on with its own decoder when the browser's fails", async ({ openApp }) => {
    const page = await openApp('/?continuous');
    await page.evaluate(() => {
      // As on an older phone.
      Reflect.deleteProperty(window, 'VideoFrame');
      window.BarcodeDetector = class {
        static getSupportedFormats = async () => ['ean_13'];
        detect = async () => Promise.reject(new Error('rusak'));
      };
    });
    await page.getByText('Pindai').click();
    await page.getByText('gagal (rusak)').waitFor();
    await expect.poll(() => scanned(page)).not.toEqual([]);
  });
});

const coffeeLabel = SHOP_LABELS[0]!;

journey.extend(cameraOn([coffeeLabel]))(
  'the cashier scans a product without a network, also for the first time',
  async ({ openApp, backend }) => {
    backend.db.table('settings', 'toko-berkah').update('store', { offlineMode: true });
    const products = backend.db.table('products', 'toko-berkah');
    const coffee = products.find(({ name }) => name === 'Kopi Hitam Saset')!;
    products.update(coffee.id, { barcode: coffeeLabel.text });

    const page = await openApp('/pos', { as: 'cashier', width: 1280 });
    await filesStored(page);
    await page.getByRole('button', { name: /Kopi Hitam Saset.*Rp/ }).waitFor();
    await page.context().setOffline(true);
    await page.getByRole('button', { name: 'Scan barcode' }).click();
    await page.getByRole('button', { name: 'Bayar Rp 2.000' }).waitFor();
  },
);
