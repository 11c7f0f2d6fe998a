import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import tailwindcss from '@tailwindcss/vite';
import { build } from 'vite';
import { icons } from '../scripts/viteIcons.ts';

const PAGE = `<!doctype html><html lang="id"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/assets/part.css"><body><script type="module" src="/assets/part.js"></script></body></html>`;

/** Builds one entry file of this folder as a page of its own, which answers at every address. */
export async function buildPart(entry: string, clientDir: string): Promise<void> {
  await build({
    configFile: false,
    root: join(import.meta.dirname, '..'),
    publicDir: false,
    logLevel: 'error',
    plugins: [icons(), tailwindcss()],
    build: {
      outDir: clientDir,
      emptyOutDir: true,
      rolldownOptions: {
        input: { part: join(import.meta.dirname, entry) },
        output: { entryFileNames: 'assets/[name].js', assetFileNames: 'assets/[name][extname]' },
      },
    },
  });
  writeFileSync(join(clientDir, '__spa-fallback.html'), PAGE);
}
