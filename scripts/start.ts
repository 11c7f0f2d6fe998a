/** npm start: builds what has changed and serves the app with the local backend. */
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startBackend } from '../backend/server.ts';
import { ensureBuild } from './build.ts';
import { freePort } from './freePort.ts';
import { command, PROJECT } from './run.ts';

await command(async () => {
  const { values } = parseArgs({
    options: { port: { type: 'string' }, reset: { type: 'boolean' }, host: { type: 'boolean' } },
  });
  const port = await freePort(values.port ?? process.env.PORT ?? '8080');
  await ensureBuild();
  // Two servers must not write one file. The browser keeps its own data by port as well.
  const data = join(PROJECT, port === 8080 ? 'data/kalvoro.db' : `data/kalvoro-${port}.db`);
  const backend = await startBackend({ port, data, reset: values.reset, isOpen: values.host });
  console.log('\nCtrl+C stops it. Data stays; "npm start -- --reset" begins anew.');
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, async () => {
      await backend.close();
      process.exit(0);
    });
  }
});
