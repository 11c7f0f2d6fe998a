import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { type Backend, startBackend } from '../backend/server.ts';
import { journey } from './journey.ts';
import { buildPart } from './part.ts';

/** A journey through a part of the app that no screen shows in every state. */
export const partJourney = (entry: string) =>
  journey.extend<{ backend: Backend }>({
    backend: [
      // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from the pattern
      async ({}, use) => {
        const clientDir = join(import.meta.dirname, `../.cache/part-${process.pid}-${Date.now()}`);
        await buildPart(entry, clientDir);
        const backend = await startBackend({
          port: 0,
          data: ':memory:',
          clientDir,
          isUnpacked: true,
          quiet: true,
        });
        await use(backend);
        await backend.close();
        rmSync(clientDir, { recursive: true, force: true });
      },
      { scope: 'file' },
    ],
  });

/** A journey through "/__kit", the page that shows the kit. The app's own build doesn't hold it. */
export const kitJourney = partJourney('kitApp.tsx');
