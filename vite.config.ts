import { reactRouter } from '@react-router/dev/vite';
import tailwindcss from '@tailwindcss/vite';
import { defineConfig } from 'vite';
import { icons } from './scripts/viteIcons.ts';
import { interceptor } from './scripts/viteInterceptor.ts';
import { leanRouter, steadyRouter } from './scripts/viteRouter.ts';

const backend = process.env.BACKEND_URL ?? 'http://localhost:8080';

export default defineConfig({
  plugins: [icons(), interceptor(), steadyRouter(), leanRouter(), tailwindcss(), reactRouter()],
  build: {
    rolldownOptions: { checks: { pluginTimings: false } },
    // A font written into the style sheet would travel with every first page, used or not.
    assetsInlineLimit: (file) => (file.endsWith('.woff2') ? false : undefined),
  },
  environments: {
    client: {
      build: {
        rolldownOptions: {
          output: {
            // What many screens use travels in one file: a first visit waits for fewer answers, and a
            // larger file packs better.
            codeSplitting: {
              groups: [
                {
                  name: 'base',
                  test: /node_modules|src\/(core|offline|settings|shell|ui)\//,
                  minShareCount: 24,
                },
              ],
            },
          },
        },
      },
    },
  },
  // All packages at the start: one found later reloads the page under the hands of whoever tries it.
  optimizeDeps: { entries: ['src/**/*.tsx', 'src/**/!(*.test).ts'] },
  server: {
    watch: {
      ignored: ['build', 'data', '.cache', 'backend', 'e2e'].map(
        (name) => `${import.meta.dirname}/${name}/**`,
      ),
    },
    proxy: { '/api': backend, '/files': backend },
  },
});
