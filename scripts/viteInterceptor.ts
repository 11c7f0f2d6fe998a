import { join } from 'node:path';
import type { Plugin } from 'vite';

/**
 * Builds the script that runs behind the pages to /sw.js, and lists all files of the build in
 * /build-files.json: from that list a device stores what it needs for work without a network.
 */
export function interceptor(): Plugin {
  return {
    name: 'request-interceptor',
    apply: 'build',
    applyToEnvironment: (environment) => environment.name === 'client',
    buildStart() {
      this.emitFile({
        type: 'chunk',
        id: join(import.meta.dirname, '../src/offline/interceptor/sw.ts'),
        fileName: 'sw.js',
      });
    },
    generateBundle: {
      // Last of all: other steps still take out files that have become empty.
      order: 'post',
      handler(_options, bundle) {
        const files = Object.keys(bundle).filter(
          (name) => name.startsWith('assets/') && !name.endsWith('.map'),
        );
        this.emitFile({
          type: 'asset',
          fileName: 'build-files.json',
          source: JSON.stringify(files.sort().map((name) => `/${name}`)),
        });
      },
    },
  };
}
