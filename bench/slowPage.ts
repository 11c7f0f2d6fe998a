import type { Page } from 'playwright-core';
import { type Backend, startBackend } from '../backend/server.ts';
import { untilTrue } from '../e2e/pages.ts';
import { openLive, screenOptions, signIn, type Who, type Width } from '../e2e/session.ts';
import { launchBrowser } from '../scripts/browser.ts';
import { ensureBuild } from '../scripts/build.ts';

interface SlowPageOptions {
  path: string;
  as?: Who;
  width?: Width;
  /** How many times slower than this machine the page computes. */
  slowdown?: number;
  /** Puts records into the demo shop before the page opens. */
  prepare?: (backend: Backend) => void;
}

/** Opens a screen of the built app on a processor slowed down to a cheap phone's, and measures there. */
export async function onSlowPage<T>(
  options: SlowPageOptions,
  measure: (page: Page, backend: Backend) => Promise<T>,
): Promise<T> {
  const { path, as = 'owner', width = 390, slowdown = 4, prepare } = options;
  await ensureBuild();
  const backend = await startBackend({ port: 0, data: ':memory:', quiet: true });
  const browser = await launchBrowser();
  try {
    prepare?.(backend);
    const context = await browser.newContext({ ...screenOptions(width), baseURL: backend.url });
    await signIn(context, backend.url, as);
    const page = await openLive(context, path);
    // Once after each update, the first screen stores the cashier's files, the last step of a sale at the end.
    await untilTrue(page, async () => (await caches.match('/pos/shipping')) !== undefined, undefined);
    const devTools = await context.newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    return await measure(page, backend);
  } finally {
    await browser.close();
    await backend.close();
  }
}

/** What is awaited in vain ends the measurement, with its name. */
function withinAMinute<T>(work: Promise<T>, awaited: string): Promise<T> {
  const late = new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error(`Waited a minute for ${awaited}.`)), 60_000).unref();
  });
  return Promise.race([work, late]);
}

/** For `click`: as long as a finger rests on the glass. */
export const TAP = { delay: 80 };

/**
 * Milliseconds from the key press in `act`, or from the end of its tap, to the first frame in which `selector`
 * shows `text`. Measured inside the page, so that the way to the browser and back does not count.
 */
export async function timeToShow(
  page: Page,
  act: () => Promise<void>,
  shown: { selector: string; text?: string },
): Promise<number> {
  await page.evaluate(({ selector, text }) => {
    const timing = window as unknown as { shownAfter?: Promise<number> };
    timing.shownAfter = new Promise((done) => {
      const start = (event: Event) => {
        const began = event.timeStamp;
        const look = () => {
          const found = [...document.querySelectorAll(selector)].some(
            (part) => !text || part.textContent?.includes(text),
          );
          if (!found) return requestAnimationFrame(look);
          // The frame is on screen once the task after it runs.
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => done(performance.now() - began);
          port2.postMessage(null);
        };
        requestAnimationFrame(look);
      };
      for (const kind of ['keydown', 'click']) {
        addEventListener(kind, start, { capture: true, once: true });
      }
    });
  }, shown);
  await act();
  return withinAMinute(
    page.evaluate(() => (window as unknown as { shownAfter: Promise<number> }).shownAfter),
    `"${shown.text ?? ''}" in ${shown.selector}`,
  );
}

interface Search {
  /** What is typed. */
  type: string;
  /** Stands in the address that is asked. */
  asked: string;
  rows: string;
  /** In each row that was searched for, and in no other. */
  text: string;
}

/** Milliseconds from the answer of a search to the first frame that shows nothing but its rows. */
export async function timeFromAnswer(page: Page, { type, ...found }: Search): Promise<number> {
  await page.evaluate(({ asked, rows, text }) => {
    const timing = window as unknown as { shownAfter?: Promise<number> };
    const ask = window.fetch;
    let answeredAt = 0;
    window.fetch = async (...request) => {
      const answer = await ask(...request);
      if (answer.url.includes(asked)) answeredAt = performance.now();
      return answer;
    };
    timing.shownAfter = new Promise((done) => {
      const look = () => {
        const shown = [...document.querySelectorAll(rows)];
        if (shown.length === 0 || shown.some((row) => !row.textContent?.includes(text)))
          return requestAnimationFrame(look);
        window.fetch = ask;
        done(performance.now() - answeredAt);
      };
      requestAnimationFrame(look);
    });
  }, found);
  await page.locator('input[type="search"]:visible').pressSequentially(type, { delay: 40 });
  const shownAfter = () => (window as unknown as { shownAfter: Promise<number> }).shownAfter;
  return withinAMinute(page.evaluate(shownAfter), `"${found.text}" in ${found.rows}`);
}
