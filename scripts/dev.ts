/** npm run dev: the app with live reload, and the local backend, which restarts when its code changes. */
import { spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { freePort } from './freePort.ts';
import { command, PROJECT, run } from './run.ts';

await command(async () => {
  const { values } = parseArgs({
    options: { port: { type: 'string', default: '5173' }, reset: { type: 'boolean', default: false } },
  });
  await freePort(values.port);
  const backendPort = String(await freePort());
  // Each port has its own data, so that several may run at once, beside "npm start" too.
  const data = join(PROJECT, `data/dev-${values.port}.db`);
  if (values.reset) for (const end of ['', '-wal', '-shm']) rmSync(data + end, { force: true });
  const address = `http://localhost:${values.port}`;
  process.once('SIGTERM', () => process.exit(0));
  process.on('SIGINT', () => {});
  run('react-router', ['dev', '--port', values.port, '--strictPort'], {
    env: { BACKEND_URL: `http://localhost:${backendPort}` },
  }).finally(() => process.exit());
  // The backend prints the address, so it starts once the screens answer there.
  while (!(await fetch(address).catch(() => undefined))) await wait(100);
  const backend = spawn(
    process.execPath,
    [
      '--watch-path=backend',
      '--watch-preserve-output',
      'backend/server.ts',
      '--port',
      backendPort,
      '--data',
      data,
      '--address',
      address,
    ],
    { cwd: PROJECT, stdio: ['ignore', 'inherit', 'inherit'] },
  );
  process.once('exit', () => backend.kill());
});
