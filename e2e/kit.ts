import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import tailwindcss from '@tailwindcss/vite';
import { build } from 'vite';
import { vi } from 'vitest';
import { startBackend } from '../backend/server.ts';
import { icons } from '../scripts/viteIcons.ts';
import { journey } from './journey.ts';

const PROJECT = join(import.meta.dirname, '..');

// The first journey of a file waits for the build.
vi.setConfig({ testTimeout: 60_000 });

const PAGE = `<!doctype html><html lang="id"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="stylesheet" href="/assets/kit.css"><body><script type="module" src="/assets/kit.js"></script></body></html>`;

/** A journey through "/__kit", the page that shows the kit. The app's own build doesn't hold it. */
export const kitJourney = journey.extend({
  backend: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from the pattern
    async ({}, use) => {
      const clientDir = join(PROJECT, `.cache/kit-${process.pid}-${Date.now()}`);
      await build({
        configFile: false,
        root: PROJECT,
        publicDir: false,
        logLevel: 'error',
        plugins: [icons(), tailwindcss()],
        build: {
          outDir: clientDir,
          rolldownOptions: {
            input: { kit: join(import.meta.dirname, 'kitApp.tsx') },
            output: { entryFileNames: 'assets/[name].js', assetFileNames: 'assets/[name][extname]' },
          },
        },
      });
      writeFileSync(join(clientDir, '__spa-fallback.html'), PAGE);
      const backend = await startBackend({ port: 0, data: ':memory:', clientDir, quiet: true });
      await use(backend);
      await backend.close();
      rmSync(clientDir, { recursive: true, force: true });
    },
    { scope: 'file' },
  ],
});
