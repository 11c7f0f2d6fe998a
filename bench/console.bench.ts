import type { Page } from 'playwright-core';
import type { Backend } from '../backend/server.ts';
import { median } from './median.ts';
import { onSlowPage, timeFromAnswer } from './slowPage.ts';

const STORES = 20_000;

/** Every tenth store has another name, with a letter for its last digits: each search finds others. */
function fillPlatform({ db }: Backend) {
  const stores = db.table('stores');
  const users = db.table('users');
  const { id: _id, slug: _slug, ...first } = stores.get('kopi-senja')!;
  const owner = users.find(({ storeId }) => storeId === 'kopi-senja')!;
  db.change(() => {
    for (let number = stores.all().length; number < STORES; number++) {
      const name = number % 10 ? `Warung ${number}` : `Quddus ${'abcdefghij'[(number / 10) % 10]} ${number}`;
      const { id: storeId } = stores.insert({ ...first, name, slug: `toko-${number}` });
      const { id: _owner, ...account } = owner;
      users.insert({ ...account, storeId, email: `pemilik${number}@contoh.test`, phone: null });
    }
  });
}

async function rowsAfterAnswer(page: Page): Promise<number> {
  const search = page.locator('input[type="search"]:visible');
  const times: number[] = [];
  for (const letter of 'abcdefg') {
    await search.fill('');
    await page.waitForTimeout(1000);
    const text = `Quddus ${letter}`;
    times.push(
      await timeFromAnswer(page, { type: text, asked: `search=Quddus+${letter}`, rows: 'tbody tr', text }),
    );
  }
  await search.fill('');
  await page.waitForTimeout(1500);
  return median(times);
}

/** The longest that the page answers to nothing while all stores are written into a file. */
async function longestFreeze(page: Page): Promise<number> {
  await page.evaluate(() => {
    const tasks: number[] = [0];
    Object.assign(window, { tasks });
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) tasks.push(duration);
    }).observe({ type: 'longtask' });
  });
  const download = page.waitForEvent('download', { timeout: 120_000 });
  await page.getByRole('button', { name: 'Ekspor Excel' }).click();
  await download;
  return page.evaluate(() => Math.max(...(window as unknown as { tasks: number[] }).tasks));
}

export default async function bench() {
  const options = {
    path: '/sa/semua-toko',
    as: 'platformOwner',
    width: 1280,
    prepare: fillPlatform,
  } as const;
  return onSlowPage(options, async (page) => {
    await page.locator('tbody tr').first().waitFor();
    await page.waitForTimeout(2000);
    const rows = await rowsAfterAnswer(page);
    const freeze = await longestFreeze(page);
    const name = (what: string) => `Platform, 20,000 stores: ${what}`;
    return [
      { name: name('answer to the page of stores'), value: rows, unit: 'ms', budget: 85 },
      { name: name('longest freeze while exporting'), value: freeze, unit: 'ms', budget: 100 },
    ];
  });
}
