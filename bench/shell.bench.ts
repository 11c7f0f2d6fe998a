import type { Page } from 'playwright-core';
import type { Width } from '../e2e/session.ts';
import { median } from './median.ts';
import { onSlowPage, TAP, timeToShow } from './slowPage.ts';

/** Goes to and fro between two entries of the menu; the first round fetches their scripts. */
async function switchTime(page: Page, menu: string, places: [path: string, title: string][]) {
  const times: number[] = [];
  for (let round = 0; round < 6; round++) {
    for (const [path, title] of places) {
      const tap = () => page.locator(`${menu} a[href="${path}"]`).first().click(TAP);
      const time = await timeToShow(page, tap, { selector: 'h1', text: title });
      if (round > 0) times.push(time);
      await page.waitForTimeout(500);
    }
  }
  return median(times);
}

export default async function bench() {
  const measure = (width: Width, budget: number, menu: string, places: [string, string][]) =>
    onSlowPage({ path: '/dashboard', width }, async (page) => {
      await page.locator(`${menu} a[href="${places[0]![0]}"]`).waitFor();
      await page.waitForTimeout(3000);
      return {
        name: `Admin frame, ${width} px wide: press in the menu to the next page's frame`,
        value: await switchTime(page, menu, places),
        unit: 'ms',
        budget,
      };
    });
  return [
    await measure(390, 95, 'nav', [
      ['/products', 'Produk'],
      ['/dashboard', 'Siti Rahmawati'],
    ]),
    await measure(1280, 85, 'aside nav', [
      ['/discounts', 'Diskon'],
      ['/vouchers', 'Voucher'],
    ]),
  ];
}
