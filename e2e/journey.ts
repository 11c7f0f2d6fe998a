import { cpSync, mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { test } from 'vitest';
import { type Backend, startBackend } from '../backend/server.ts';
import { type BrowserOptions, launchBrowser } from '../scripts/browser.ts';
import { type Phone, playPhone } from './phoneBridge.ts';
import { openLive, screenOptions, signIn, type Who, type Width } from './session.ts';

const PROJECT = join(import.meta.dirname, '..');

interface OpenOptions {
  /** A phone's width, unless told otherwise. */
  width?: Width;
  /** The demo user whose device it is; nobody is signed in without it. */
  as?: Who;
}

interface Fixtures {
  /** The local backend of this test file, with a demo shop that each journey finds as it was at first. */
  backend: Backend;
  /** Opens the app in a fresh browser profile, as on a device of its own. */
  openApp: (path: string, options?: OpenOptions) => Promise<Page>;
  /** Opens the phone app: the same screens, with the phone's plugins played by the test. */
  openPhone: (path: string, options?: OpenOptions) => Promise<{ page: Page; phone: Phone }>;
  /** Names console errors that a journey provokes; every other one fails it. */
  expectErrors: (pattern: RegExp) => void;
  browser: Browser;
  device: Device;
}

/** What the browser itself writes when a network or an answer is missing on purpose. */
const PROVOKED =
  /net::ERR_(INTERNET_DISCONNECTED|FAILED|EMPTY_RESPONSE|CONNECTION_RESET)|status of 503|favicon\.ico/;

/** The browser profiles of one journey, and everything that went wrong in them. */
class Device {
  readonly #browser: Browser;
  readonly #base: string;
  readonly contexts: BrowserContext[] = [];
  readonly expected: RegExp[] = [PROVOKED];
  readonly errors: string[] = [];

  constructor(browser: Browser, base: string) {
    this.#browser = browser;
    this.#base = base;
  }

  async newProfile({ width = 390, as }: OpenOptions = {}): Promise<BrowserContext> {
    const context = await this.#browser.newContext({ ...screenOptions(width), baseURL: this.#base });
    this.contexts.push(context);
    context.on('weberror', (event) => {
      const error = event.error();
      this.errors.push(
        error.stack || error.message || `Something without a message was thrown: ${error.name}`,
      );
    });
    context.on('console', (message) => {
      if (message.type() === 'error') this.errors.push(`${message.text()} (${message.location().url})`);
    });
    context.setDefaultTimeout(20_000);
    if (as) await signIn(context, this.#base, as);
    return context;
  }

  async close(failedName: string | undefined): Promise<void> {
    const pages = this.contexts.flatMap((context) => context.pages());
    if (failedName) {
      const folder = join(PROJECT, '.cache/failed');
      mkdirSync(folder, { recursive: true });
      for (const [i, page] of pages.entries()) {
        const path = join(folder, `${failedName.replace(/\W+/g, '-')}${i ? `-${i + 1}` : ''}.png`);
        await page.screenshot({ path }).then(
          () => console.error(`Screenshot: ${path}`),
          () => {},
        );
      }
    }
    // The browser at times never answers for a profile whose page is just loading; its end takes them all.
    await Promise.race([
      Promise.all(this.contexts.map((context) => context.close())),
      new Promise((resolve) => setTimeout(resolve, 5000)),
    ]);
    const unexpected = this.errors.filter((text) => !this.expected.some((pattern) => pattern.test(text)));
    if (unexpected.length)
      throw new Error(`The page reported errors:\n${[...new Set(unexpected)].join('\n')}`);
  }
}

/** Made once for all journeys of a file. */
type FileFixture<Made> = [
  (_: object, use: (made: Made) => Promise<void>) => Promise<void>,
  { scope: 'file' },
];

const started = (options?: BrowserOptions): FileFixture<Browser> => [
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from the pattern
  async ({}, use) => {
    const browser = await launchBrowser(options);
    await use(browser);
    await browser.close();
  },
  { scope: 'file' },
];

/** For `journey.extend`: only the whole browser shows a print dialog and notifications. It takes longer. */
export const wholeBrowser = { browser: started({ whole: true }) };

/** A backend with the demo shop, for the screens that `fill` puts into its folder. */
export const served = (fill: (clientDir: string) => unknown): FileFixture<Backend> => [
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from the pattern
  async ({}, use) => {
    const clientDir = join(PROJECT, `.cache/served-${process.pid}-${Date.now()}`);
    await fill(clientDir);
    const backend = await startBackend({
      port: 0,
      data: ':memory:',
      clientDir,
      isUnpacked: true,
      quiet: true,
    });
    await use(backend);
    await backend.close();
    rmSync(clientDir, { recursive: true, force: true });
  },
  { scope: 'file' },
];

/** A test that uses the built app as a person would. */
export const journey = test.extend<Fixtures>({
  // A copy of its own: a build made meanwhile must not take the files from under open pages.
  backend: served((clientDir) => cpSync(join(PROJECT, 'build/client'), clientDir, { recursive: true })),
  browser: started(),
  device: async ({ task, backend, browser }, use) => {
    const device = new Device(browser, backend.url);
    const putBack = backend.db.remember();
    await use(device);
    backend.faults.clear();
    await device.close(task.result?.state === 'fail' ? task.name : undefined).finally(putBack);
  },
  openApp: async ({ device }, use) => {
    await use(async (path, options) => openLive(await device.newProfile(options), path));
  },
  openPhone: async ({ device }, use) => {
    const phones: Phone[] = [];
    await use(async (path, options) => {
      const profile = await device.newProfile(options);
      const phone = await playPhone(profile);
      phones.push(phone);
      return { page: await openLive(profile, path), phone };
    });
    for (const phone of phones) await phone.close();
  },
  expectErrors: async ({ device }, use) => {
    await use((pattern) => device.expected.push(pattern));
  },
});
