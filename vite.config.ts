import { reactRouter } from '@react-router/dev/vite';
import tailwindcss from '@tailwindcss/vite';
import { defineConfig } from 'vite';
import { icons } from './scripts/viteIcons.ts';

const backend = process.env.BACKEND_URL ?? 'http://localhost:8080';

export default defineConfig({
  plugins: [icons(), tailwindcss(), reactRouter()],
  build: { rolldownOptions: { checks: { pluginTimings: false } } },
  server: {
    proxy: { '/api': backend, '/files': backend },
  },
});
