/**
 * Takes pictures of screens at both widths: npm run screenshots -- /pos /customers --as owner
 * Options: --as cashier (PEOPLE in e2e/session.ts names all) or none, --port N or --base URL (a server that runs),
 * --width 390 or 1280, --phone (as the phone app), --full (the whole length of the page),
 * --click TEXT (first press what has this text; may be given several times), --wait MILLISECONDS.
 */
import { mkdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { parseArgs } from 'node:util';
import { startBackend } from '../backend/server.ts';
import { playPhone } from '../e2e/phoneBridge.ts';
import { openLive, screenOptions, signIn, type Who, type Width } from '../e2e/session.ts';
import { launchBrowser } from './browser.ts';
import { ensureBuild } from './build.ts';

const { values: options, positionals: paths } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'owner' },
    port: { type: 'string' },
    base: { type: 'string' },
    width: { type: 'string' },
    phone: { type: 'boolean' },
    full: { type: 'boolean' },
    click: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '300' },
  },
});
const folder = join(import.meta.dirname, '../.cache/shots');
mkdirSync(folder, { recursive: true });

let base = options.base ?? (options.port && `http://localhost:${options.port}`);
let close = async () => {};
if (!base) {
  await ensureBuild().catch((error: Error) => {
    console.log(`${error.message}\nThe pictures show the last build that succeeded.`);
  });
  const backend = await startBackend({ port: 0, data: ':memory:', quiet: true });
  base = backend.url;
  close = backend.close;
}

const browser = await launchBrowser();
const widths = options.width ? [Number(options.width) as Width] : [390 as const, 1280 as const];

async function shoot(path: string, width: Width): Promise<void> {
  const context = await browser.newContext({
    ...screenOptions(width),
    deviceScaleFactor: width === 390 ? 2 : 1,
    baseURL: base,
    reducedMotion: 'reduce',
  });
  const name = `${path.replace(/^\/|\/$/g, '').replace(/\W+/g, '-') || 'home'}${options.phone ? '-phone' : ''}`;
  const file = join(folder, `${name}-${width}.png`);
  const problems: string[] = [];
  context.on('weberror', (event) => problems.push(event.error().message));
  context.on('console', (message) => {
    if (message.type() === 'error') problems.push(`${message.text()} ${message.location().url}`);
  });
  try {
    if (options.as !== 'none') await signIn(context, base!, options.as as Who);
    if (options.phone) await playPhone(context);
    const page = await openLive(context, path);
    await settled(page);
    for (const text of options.click) {
      await page
        .getByText(text, { exact: true })
        .or(page.getByLabel(text, { exact: true }))
        .filter({ visible: true })
        .first()
        .click();
      await settled(page);
    }
    await page.screenshot({ path: file, fullPage: options.full });
    const landed = new URL(page.url()).pathname;
    if (landed.replace(/\/$/, '') !== path.replace(/[?#].*$/, '').replace(/\/$/, ''))
      problems.push(`went to ${landed}`);
  } catch (error) {
    problems.push((error as Error).message);
  }
  await context.close();
  console.log(relative(process.cwd(), file));
  for (const problem of new Set(problems)) console.log(`  ${problem}`);
}

async function settled(page: Awaited<ReturnType<typeof openLive>>): Promise<void> {
  await page.waitForLoadState('networkidle', { timeout: 5000 }).catch(() => {});
  await page.evaluate(() => document.fonts.ready);
  await page.waitForTimeout(Number(options.wait));
}

await Promise.all(paths.flatMap((path) => widths.map((width) => shoot(path, width))));
await browser.close();
await close();
