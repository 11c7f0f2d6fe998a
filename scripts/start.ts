/** npm start: builds what has changed and serves the app with the local backend. */
import { parseArgs } from 'node:util';
import { startBackend } from '../backend/server.ts';
import { ensureBuild } from './build.ts';
import { command } from './run.ts';

await command(async () => {
  const { values } = parseArgs({
    options: { port: { type: 'string' }, reset: { type: 'boolean' } },
  });
  await ensureBuild();
  const port = Number(values.port ?? process.env.PORT ?? 8080);
  const backend = await startBackend({ port, reset: values.reset });
  console.log('\nCtrl+C stops it. Data stays; "npm start -- --reset" begins anew.');
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, async () => {
      await backend.close();
      process.exit(0);
    });
  }
});
