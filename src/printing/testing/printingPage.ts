import type { ServerResponse } from 'node:http';
import type { BrowserContext, Page } from 'playwright-core';
import { createServer } from 'vite';

const MODULES = ['printReceipt', 'logoBitmap', 'a4Invoice', 'paper', 'testing/sampleReceipt'];

const HTML = `<!doctype html><link rel="icon" href="data:,"><body><script type="module">
${MODULES.map((name, index) => `import * as m${index} from '/src/printing/${name}.ts';`).join('\n')}
window.printing = { ${MODULES.map((_, index) => `...m${index}`).join(', ')} };
</script>`;

declare global {
  interface Window {
    printing: typeof import('#printing/printReceipt.ts') &
      typeof import('#printing/logoBitmap.ts') &
      typeof import('#printing/a4Invoice.ts') &
      typeof import('#printing/paper.ts') &
      typeof import('#printing/testing/sampleReceipt.ts');
  }
}

/** 800 × 200, the left half black. */
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="200"><rect width="400" height="200"/></svg>`;

const LOGO_DELAY_MS = 300;

/** Serves an empty page with the printing functions on its window, and a logo that takes its time. */
export async function startPrintingPages() {
  const server = await createServer({
    configFile: false,
    appType: 'custom',
    logLevel: 'error',
    cacheDir: '.cache/vite-printing',
    optimizeDeps: { include: ['@capacitor/core'] },
    server: { port: 4211, host: '127.0.0.1', hmr: false, watch: null },
    plugins: [
      {
        name: 'printing-pages',
        configureServer({ middlewares }) {
          const serve = (path: string, type: string, send: (response: ServerResponse) => void) =>
            middlewares.use(path, (_, response) => {
              response.setHeader('Content-Type', type);
              send(response);
            });
          serve('/page', 'text/html', (response) => response.end(HTML));
          serve('/logo.svg', 'image/svg+xml', (response) => {
            setTimeout(() => response.end(LOGO), LOGO_DELAY_MS);
          });
        },
      },
    ],
  });
  await server.listen();
  return {
    async open(context: BrowserContext): Promise<Page> {
      const page = await context.newPage();
      await page.goto(`${server.resolvedUrls!.local[0]}page`);
      await page.waitForFunction(() => 'printing' in window);
      return page;
    },
    close: () => server.close(),
  };
}
