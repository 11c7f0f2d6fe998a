import { spawn } from 'node:child_process';
import { delimiter, join } from 'node:path';

const PROJECT = join(import.meta.dirname, '..');

/** A step that failed and has already printed why. */
export class StepFailed extends Error {}

/** React Router itself still passes this option to Vite. */
const NOISE = /^.*`envFile` option is deprecated.*\n/gm;

/** Runs a command of node_modules/.bin in the project's folder, its output shown. */
export async function run(command: string, parts: string[], env: NodeJS.ProcessEnv = {}): Promise<void> {
  const path = [join(PROJECT, 'node_modules/.bin'), process.env.PATH].join(delimiter);
  const child = spawn(command, parts, {
    cwd: PROJECT,
    stdio: ['ignore', 'inherit', 'pipe'],
    env: { ...process.env, PATH: path, ...env },
    shell: process.platform === 'win32',
  });
  child.stderr
    .setEncoding('utf8')
    .on('data', (text: string) => process.stderr.write(text.replace(NOISE, '')));
  const code = await new Promise<number | null>((done, failed) => {
    child.once('error', failed);
    child.once('exit', done);
  });
  if (code !== 0) throw new StepFailed(`${command} ${parts.join(' ')} failed.`);
}
