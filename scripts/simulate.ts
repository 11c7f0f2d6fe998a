/**
 * npm run simulate [-- --runs N --seed S]: plays many random shop days against the offline store, with broken
 * networks, reloads and account switches. The same seed plays the same days again.
 */
import { randomInt } from 'node:crypto';
import { parseArgs } from 'node:util';
import { command, run } from './run.ts';

await command(async () => {
  const { values } = parseArgs({
    options: { runs: { type: 'string', default: '5000' }, seed: { type: 'string' } },
  });
  const seed = values.seed ?? String(randomInt(2 ** 31));
  console.log(`${values.runs} days for the phone app and as many for the browser, from seed ${seed}.`);
  const { ok } = await run('vitest', ['run', '--project', 'unit', 'src/offline/simulation'], {
    env: { SIMULATE_RUNS: values.runs, SIMULATE_SEED: seed },
  });
  process.exit(ok ? 0 : 1);
});
