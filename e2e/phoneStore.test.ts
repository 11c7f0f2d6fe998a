import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { type Backend, startBackend } from '../backend/server.ts';
import { launchBrowser } from '../scripts/browser.ts';
import { storeContract } from '../src/offline/testing/storeContract.ts';
import { buildPart } from './part.ts';
import { type Phone, playPhone } from './phoneBridge.ts';
import type { PhoneStore } from './phoneStoreApp.ts';

const clientDir = mkdtempSync(join(tmpdir(), 'phone-store-'));
let backend: Backend;
let browser: Browser;
let phone: Phone;
let page: Page;

beforeAll(async () => {
  await buildPart('phoneStoreApp.ts', clientDir);
  backend = await startBackend({ port: 0, data: ':memory:', clientDir, quiet: true });
  browser = await launchBrowser();
  const context = await browser.newContext({ baseURL: backend.url });
  phone = await playPhone(context);
  page = await context.newPage();
}, 60_000);

afterAll(async () => {
  await phone.close();
  await browser.close();
  await backend.close();
  rmSync(clientDir, { recursive: true, force: true });
});

/** Has the page of the phone app do it. */
const ask =
  <Name extends keyof PhoneStore>(name: Name) =>
  (...values: Parameters<PhoneStore[Name]>) =>
    page.evaluate(
      ([method, list]) => (window.phoneStore![method] as (...all: unknown[]) => unknown)(...list),
      [name, values] as const,
    ) as ReturnType<PhoneStore[Name]>;

storeContract(
  "the phone's database, behind the phone's bridge",
  async () => {
    // A new start of the app.
    await page.goto('/');
    await page.waitForFunction(() => window.phoneStore);
    await ask('signIn')('ani');
    return {
      keep: ask('keep'),
      read: ask('read'),
      queue: ask('queue'),
      waiting: ask('waiting'),
      finish: ask('finish'),
    };
  },
  ask('signIn'),
);
