import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './journey.ts';
import { goTo, reload } from './pages.ts';

const PASSWORD = 'kalvoro123';

/** All that the documentation keeps on the device. */
const stored = (page: Page) =>
  page.evaluate(() =>
    Object.fromEntries(Object.entries({ ...localStorage }).filter(([key]) => key.startsWith('pos_api_doc'))),
  );

async function signIn(page: Page): Promise<void> {
  const port = new URL(page.url()).port;
  await page.getByLabel('Port').fill(port);
  await page.getByLabel('Email').fill('pemilik@kalvoro.test');
  await page.getByLabel('Email').press('Enter');
  await page.keyboard.type(PASSWORD);
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

/** Finds an endpoint by its words and opens the form that tries it. */
async function openForm(page: Page, words: string, id: string) {
  await page.keyboard.press('/');
  await page.getByRole('searchbox').fill(words);
  const panel = page.locator(`#${id}`);
  await panel.getByRole('button').first().click();
  await panel.getByRole('tab', { name: 'Try It' }).click();
  return panel;
}

journey(
  'a developer signs in, finds an endpoint and creates a customer with it',
  async ({ openApp, backend }) => {
    const page = await openApp('/docs', { width: 1280 });
    await page.getByRole('button', { name: 'Login', exact: true }).click();
    await page.getByText('Email and password are required').waitFor();
    await signIn(page);

    const panel = await openForm(page, 'post create customer', 'post-customers');
    await page.getByText('3 endpoints found').waitFor();
    await panel.getByLabel('name', { exact: true }).fill('Ibu Ratna');
    await panel.getByLabel('phone').fill('081299990001');
    await panel.getByRole('button', { name: 'Send' }).click();
    await panel.getByText('201').first().waitFor();
    await page.getByRole('complementary', { name: 'Last Response' }).getByText('/customers').waitFor();
    const customers = backend.db.table('customers', 'toko-berkah').all();
    expect(customers.at(-1)).toMatchObject({ name: 'Ibu Ratna', phone: '081299990001' });

    // What was typed and answered is there again, for this environment alone.
    await reload(page);
    const again = await openForm(page, 'post create customer', 'post-customers');
    await expect.poll(() => again.getByLabel('name', { exact: true }).inputValue()).toBe('Ibu Ratna');
    await again.getByText('201').first().waitFor();
    await page.getByLabel('Env').selectOption('production');
    await again.getByText('Response will appear here').waitFor();
    expect(await page.getByLabel('Token').inputValue()).toBe('');
  },
);

journey(
  'no password or key stays on the device, and no token after signing out',
  async ({ openApp, expectErrors }) => {
    expectErrors(/status of 401/);
    const page = await openApp('/docs', { as: 'owner', width: 1280 });
    await signIn(page);
    const panel = await openForm(page, 'auth login', 'post-auth-login');
    await panel.getByLabel('password').fill(PASSWORD);
    await panel.getByRole('button', { name: 'Send' }).click();
    await panel.getByRole('button', { name: 'Use this accessToken' }).click();
    const kept = await stored(page);
    expect(JSON.stringify(kept)).not.toContain(PASSWORD);
    expect(Object.keys(kept).filter((key) => /tryresp|last_resp/.test(key))).toEqual([]);

    const gateway = await openForm(page, 'ipaymu connect', 'post-store-payment-methods-ipaymu-connect');
    await gateway.getByLabel('va', { exact: true }).fill('1179000899');
    await gateway.getByLabel('apiKey').fill('KEY-OF-THE-SHOP');
    await gateway.getByRole('button', { name: 'Send' }).click();
    await expect.poll(async () => JSON.stringify(await stored(page))).toContain('1179000899');
    expect(JSON.stringify(await stored(page))).not.toContain('KEY-OF-THE-SHOP');

    await page.getByRole('button', { name: 'Clear', exact: true }).click();
    expect(Object.keys(await stored(page)).filter((key) => /session|token/.test(key))).toEqual([]);
    await reload(page);
    await signIn(page);

    await goTo(page, '/dashboard');
    await page.getByRole('button', { name: 'Menu akun' }).click();
    await page.getByRole('button', { name: 'Keluar', exact: true }).click();
    await page.waitForURL('**/login');
    expect(await stored(page)).toEqual({});
  },
);

journey('without an answer the sign-in says so, and keeps what was typed', async ({ openApp, backend }) => {
  backend.faults.add({ kind: 'none', path: '/auth/login' });
  const page = await openApp('/docs', { width: 390 });
  await page.getByLabel('Port').fill(new URL(page.url()).port);
  await page.getByLabel('Email').fill('pemilik@kalvoro.test');
  await page.getByLabel('Password').fill(PASSWORD);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await page.getByText('Connection failed:').waitFor();
  expect(await page.getByLabel('Password').inputValue()).toBe(PASSWORD);
});
