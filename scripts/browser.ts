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
function findChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  return findOnPath(NAMES) ?? [...ELSEWHERE, chromium.executablePath()].find((file) => existsSync(file));
}

function findOnPath(names: string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names
    .flatMap((name) => folders.map((folder) => join(folder, name)))
    .find((file) => existsSync(file));
}

/** Debian's windowless Chromium: it does without the pages that the whole one loads for its own window. */
function findShell(): string | undefined {
  return process.env.CHROMIUM ? undefined : findOnPath(['chromium-headless-shell']);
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
  if (isRoot && run('apt-get', 'update', '-qq')) {
    const install = (name: string) => run('apt-get', 'install', '-y', '-qq', name);
    if (install('chromium')) install('chromium-headless-shell');
  }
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

/** Chromium heeds only the last list of this kind, so Playwright's own stands here again. */
const DISABLED_FEATURES = [
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'LensOverlay',
  'MediaRouter',
  'PaintHolding',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'AimEnabled',
  'PreconnectToSearch',
  // Address-bar suggestions: two pages that the browser would load for each new profile.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
];

export interface BrowserOptions extends LaunchOptions {
  /** Takes the browser with a window even where a lighter one is at hand: only it has a print dialog and notifications. */
  whole?: boolean;
}

/** Starts the browser for tests and measurements. It reaches this machine only. */
export function launchBrowser({ whole, ...options }: BrowserOptions = {}): Promise<Browser> {
  return chromium.launch({
    executablePath: (!whole && findShell()) || ensureChromium(),
    ...options,
    args: [
      '--disable-gpu',
      '--disable-quic',
      '--disable-sync',
      `--disable-features=${DISABLED_FEATURES}`,
      '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE localhost, EXCLUDE *.localhost, EXCLUDE 127.0.0.1',
      ...(options.args ?? []),
    ],
  });
}
