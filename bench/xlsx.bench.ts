import { buildWorkbook, type CellValue } from '#ui/xlsx/buildWorkbook.ts';
import { parseXlsx } from '#ui/xlsx/parseXlsx.ts';
import { median } from './median.ts';

const ROWS = 10_000;
const COLUMNS = 20;
const RUNS = 9;

/** A product list: half of the cells are texts, half are prices and stocks. */
function productTable(): CellValue[][] {
  return Array.from({ length: ROWS }, (_, row) =>
    Array.from({ length: COLUMNS }, (_, column) =>
      column % 2 ? row * 250 + column : `Kopi Susu & Gula ${row}-${column}`,
    ),
  );
}

async function medianMs(work: () => Promise<unknown>): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const start = performance.now();
    await work();
    times.push(performance.now() - start);
  }
  return median(times);
}

export default async function bench(): Promise<
  { name: string; value: number; unit: string; budget: number }[]
> {
  const header = Array.from({ length: COLUMNS }, (_, column) => `Kolom ${column + 1}`);
  const rows = productTable();
  const file = await buildWorkbook(header, rows);
  return [
    {
      name: 'Write a sheet of 10,000 × 20 cells',
      value: await medianMs(() => buildWorkbook(header, rows)),
      unit: 'ms',
      budget: 150,
    },
    { name: 'Read it back', value: await medianMs(() => parseXlsx(file)), unit: 'ms', budget: 200 },
  ];
}
