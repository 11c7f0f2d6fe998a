/**
 * npm test: every check, and one closing line over them all.
 * npm test -- NAME ...: only the tests whose file names hold one of the names.
 */
import { readFileSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { ensureChromium } from './browser.ts';
import { ensureBuild } from './build.ts';
import { command, PROJECT, run } from './run.ts';
import { pageSizes, sizeTable } from './sizes.ts';

const total = { passed: 0, failed: 0 };
/** Tests that passed only when they were tried again. */
const unsteady: string[] = [];

interface Report {
  numPassedTests: number;
  numFailedTests: number;
  testResults: { assertionResults: { fullName: string; status: string; failureMessages: string[] }[] }[];
}

/** Runs one check and prints its line, below it what it has to say. */
async function check(name: string, work: () => Promise<{ ok: boolean; output?: string }>): Promise<boolean> {
  const started = Date.now();
  const { ok, output = '' } = await work().catch((error: Error) => ({ ok: false, output: error.message }));
  total[ok ? 'passed' : 'failed'] += 1;
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name} (${((Date.now() - started) / 1000).toFixed(1)} s)`);
  if (output.trim()) console.log(output.trimEnd());
  return ok;
}

const onlyFailures = ({ ok, output }: { ok: boolean; output: string }) => ({ ok, output: ok ? '' : output });

async function tests(name: string, quiet: boolean, parts: string[]): Promise<void> {
  const report = join(PROJECT, `.cache/${name}.json`);
  rmSync(report, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
  const { ok, output } = await run(
    'vitest',
    ['run', '--project', name, '--passWithNoTests', ...reporters, ...parts],
    { quiet },
  );
  let passed = 0;
  let failed = 0;
  try {
    const counts: Report = JSON.parse(readFileSync(report, 'utf8'));
    passed = counts.numPassedTests;
    failed = counts.numFailedTests;
    for (const { fullName, status, failureMessages } of counts.testResults.flatMap(
      (file) => file.assertionResults,
    ))
      if (status === 'passed' && failureMessages[0])
        unsteady.push(`  ${fullName}\n    ${failureMessages[0].split('\n    at ')[0]}`);
  } catch {
    // A runner that broke down leaves no report.
  }
  // A file that can't even be loaded fails without a failed test in it.
  if (!ok && failed === 0) failed = 1;
  total.passed += passed;
  total.failed += failed;
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name}: ${passed} passed, ${failed} failed`);
  if (!ok && output) console.log(output);
}

const journeyWorkers = `--maxWorkers=${Math.max(1, Math.floor(availableParallelism() / 2))}`;

await command(async () => {
  const names = process.argv.slice(2);
  if (names.length) {
    await ensureBuild();
    ensureChromium();
    const { ok } = await run('vitest', ['run', journeyWorkers, ...names]);
    process.exit(ok ? 0 : 1);
  }

  const withoutBuild = Promise.all([
    check('types', async () => onlyFailures(await run('tsc', ['-p', '.'], { quiet: true }))),
    check('lint and format', async () =>
      onlyFailures(await run('biome', ['check', '--error-on-warnings', '.'], { quiet: true })),
    ),
    tests('unit', true, []),
  ]);
  const isBuilt = await check('build', async () => {
    await ensureBuild();
    return { ok: true };
  });
  if (isBuilt) {
    await check('size of first pages', async () => {
      const pages = pageSizes();
      return { ok: pages.every((page) => page.bytes <= page.budget), output: sizeTable(pages) };
    });
    const hasBrowser = await check('browser', async () => {
      ensureChromium();
      return { ok: true };
    });
    // The longest of all: they don't wait for the other checks.
    if (hasBrowser) await tests('journeys', false, [journeyWorkers]);
  }
  await withoutBuild;
  if (unsteady.length)
    console.log(
      `\nPassed at the second attempt only. Something in them races, so mend it:\n${unsteady.join('\n')}`,
    );
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  process.exit(total.failed ? 1 : 0);
});
