import { reactRouter } from '@react-router/dev/vite';
import tailwindcss from '@tailwindcss/vite';
import { defineConfig } from 'vite';
import { icons } from './scripts/viteIcons.ts';
import { interceptor } from './scripts/viteInterceptor.ts';

const backend = process.env.BACKEND_URL ?? 'http://localhost:8080';

export default defineConfig({
  plugins: [icons(), interceptor(), tailwindcss(), reactRouter()],
  build: { rolldownOptions: { checks: { pluginTimings: false } } },
  server: {
    watch: {
      ignored: ['build', 'data', '.cache', 'backend', 'e2e'].map(
        (name) => `${import.meta.dirname}/${name}/**`,
      ),
    },
    proxy: { '/api': backend, '/files': backend },
  },
});
