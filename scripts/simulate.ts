import { spawnSync } from 'node:child_process';
import { parseArgs } from 'node:util';

/**
 * A long search for a day on which the offline store loses, doubles or misplaces a write:
 * npm run simulate -- --runs 20000 [--seed 7]
 */
const { values } = parseArgs({
  options: { runs: { type: 'string', default: '20000' }, seed: { type: 'string' } },
});
const seed = values.seed ?? String(Math.floor(Math.random() * 2 ** 31));
console.log(`${values.runs} schedules with the seed ${seed}`);

const { status } = spawnSync(
  process.execPath,
  ['node_modules/vitest/vitest.mjs', 'run', 'src/offline/simulation/simulation.test.ts'],
  { stdio: 'inherit', env: { ...process.env, SIMULATE_RUNS: values.runs, SIMULATE_SEED: seed } },
);
process.exitCode = status ?? 1;
