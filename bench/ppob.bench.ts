import type { Backend } from '../backend/server.ts';
import { median } from './median.ts';
import { onSlowPage, timeToShow } from './slowPage.ts';

const ROWS = 8000;

function fillCatalogue({ db }: Backend) {
  const table = db.table('ppobProducts');
  const [first] = table.all();
  const { id: _id, ...product } = first!;
  db.change(() => {
    for (let number = 1000; number < 1000 + ROWS; number++)
      table.insert({ ...product, name: `Produk Q${number}`, operator: `Operator ${number % 90}` });
  });
}

export default async function bench() {
  return onSlowPage(
    { path: '/sa/ppob-katalog', as: 'platformOwner', width: 1280, prepare: fillCatalogue },
    async (page) => {
      const search = page.getByPlaceholder('Cari kode atau nama…').first();
      await page.getByRole('textbox', { name: /^Nama/ }).first().waitFor();
      const waits: number[] = [];
      for (const text of ['4', '57', '612', '7305', '8']) {
        // Thousands are left, and each digit narrows them.
        await search.fill('produk q');
        await page.locator('tbody input[value="Produk Q1000"]').first().waitFor();
        for (const [at, letter] of [...text].entries()) {
          const first = `Produk Q${text.slice(0, at + 1).padEnd(4, '0')}`;
          const press = () => page.keyboard.press(letter);
          await search.focus();
          waits.push(await timeToShow(page, press, { selector: `tbody input[value="${first}"]` }));
          await page.waitForTimeout(500);
        }
      }
      const name = (what: string) => `Catalogue of ${ROWS.toLocaleString('en')} digital products: ${what}`;
      return [
        { name: name('key press to filtered rows'), value: median(waits), unit: 'ms', budget: 100 },
        { name: name('the slowest'), value: Math.max(...waits), unit: 'ms', budget: 200 },
      ];
    },
  );
}
