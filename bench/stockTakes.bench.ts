import type { Backend } from '../backend/server.ts';
import { median } from './median.ts';
import { onSlowPage, timeToShow } from './slowPage.ts';

const PRODUCTS = 3000;
const ENTRIES = 7;

function fillShop({ db }: Backend) {
  const table = db.table('products', 'toko-berkah');
  const { id: _id, ...first } = table.find((one) => !one.hasVariants)!;
  db.change(() => {
    for (let number = 0; number < PRODUCTS; number++)
      table.insert({ ...first, name: `Barang ${number}`, sku: `S-${number}`, barcode: `88${number}` });
  });
}

/** From a count that is entered, by hand or by a scan, to the number of counted products on screen. */
export default async function bench() {
  return onSlowPage({ path: '/stock-opname', prepare: fillShop }, async (page) => {
    for (const name of ['Mulai Opname Baru', 'Buat Sesi Opname'])
      await page.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();
    const fields = page.getByRole('textbox', { name: /^Hasil Hitung/ });
    await fields.first().waitFor({ timeout: 60_000 });
    const times: number[] = [];
    for (let entry = 0; entry < ENTRIES; entry++) {
      await fields.nth(entry).focus();
      await page.waitForTimeout(300);
      const counted = `${entry + 1} dari 3.`;
      const type7 = () => page.keyboard.press('7');
      times.push(await timeToShow(page, type7, { selector: 'main span, main p', text: counted }));
    }
    const name = `Stock take of ${PRODUCTS} products: a count until it shows`;
    return [{ name, value: median(times), unit: 'ms', budget: 60 }];
  });
}
