import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { type Browser, chromium, type LaunchOptions } from 'playwright-core';
import { UserError } from './run.ts';

const NAMES = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'microsoft-edge',
];
const ELSEWHERE = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
];

/** A Chromium of this machine: the one that the setting CHROMIUM names, one on PATH, or Playwright's own. */
export function findChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  const onPath = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...onPath, ...ELSEWHERE, chromium.executablePath()].find((file) => file && existsSync(file));
}

/** Finds a Chromium, or installs one. Throws a sentence for the user when there is none to be had. */
export function ensureChromium(): string {
  const found = findChromium();
  if (found) {
    if (existsSync(found)) return found;
    throw new UserError(`There is no browser at ${found}, where the setting CHROMIUM points.`);
  }
  console.log('No Chromium found: installing one.');
  const run = (command: string, ...parts: string[]) =>
    spawnSync(command, parts, {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    }).status === 0;
  const isRoot = process.getuid?.() === 0;
  if (isRoot && run('apt-get', 'update', '-qq')) run('apt-get', 'install', '-y', '-qq', 'chromium');
  if (!findChromium()) {
    run(
      process.execPath,
      join(import.meta.dirname, '../node_modules/playwright-core/cli.js'),
      'install',
      'chromium',
    );
  }
  const installed = findChromium();
  if (installed) return installed;
  throw new UserError(
    'The journeys need a Chromium browser and none could be installed: install one, or set CHROMIUM to its path.',
  );
}

/** Starts the browser for tests and measurements. It reaches this machine only. */
export function launchBrowser(options: LaunchOptions = {}): Promise<Browser> {
  return chromium.launch({
    executablePath: ensureChromium(),
    ...options,
    args: [
      '--disable-gpu',
      '--disable-quic',
      '--disable-sync',
      '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE *.localhost, EXCLUDE 127.0.0.1',
      ...(options.args ?? []),
    ],
  });
}
