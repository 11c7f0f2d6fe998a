/** npm run bench [-- NAME ...]: measures what has a budget. Slow results are shown, not failed. */
import { globSync } from 'node:fs';
import { join } from 'node:path';
import { command, PROJECT } from './run.ts';

interface Measure {
  name: string;
  value: number;
  unit: string;
  budget: number;
}

await command(async () => {
  const names = process.argv.slice(2);
  const files = globSync('bench/*.bench.ts', { cwd: PROJECT })
    .filter((file) => names.length === 0 || names.some((name) => file.includes(name)))
    .sort();
  for (const file of files) {
    const { default: bench } = await import(join(PROJECT, file));
    const measures: Measure[] = await bench().catch((failure: Error) => {
      console.log(`FAILED ${file}: ${failure.message}`);
      return [];
    });
    for (const { name, value, unit, budget } of measures) {
      const measured = `${value < 10 ? value.toFixed(2) : value.toFixed(0)} ${unit}`;
      const mark = value <= budget ? 'ok  ' : 'OVER';
      console.log(`${mark} ${measured.padStart(10)} of ${`${budget} ${unit}`.padEnd(8)} ${name}`);
    }
  }
  process.exit();
});
