import {
  cpSync,
  existsSync,
  globSync,
  mkdtempSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { journey } from './journey.ts';
import { filesStored, untilKept } from './pages.ts';
import { openLive, screenOptions, signIn } from './session.ts';

const TYPES: Record<string, string> = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.html': 'text/html',
};

/** Adds a slash to the address of a folder, and has a page for whatever is missing, as web servers do unless told otherwise. */
async function ordinaryHost(clientDir: string, backend: string): Promise<Server> {
  const server = createServer(async (request, response) => {
    const path = new URL(request.url!, backend).pathname;
    if (path.startsWith('/api/') || path.startsWith('/files/')) {
      const chunks = await request.toArray();
      const { authorization = '', 'content-type': type = '' } = request.headers;
      const answer = await fetch(backend + request.url, {
        method: request.method,
        headers: { authorization, 'content-type': type },
        body: chunks.length ? Buffer.concat(chunks) : undefined,
      });
      response.writeHead(answer.status, { 'content-type': answer.headers.get('content-type') ?? '' });
      response.end(Buffer.from(await answer.arrayBuffer()));
      return;
    }
    let file = join(clientDir, path);
    if (existsSync(file) && statSync(file).isDirectory()) {
      if (!path.endsWith('/')) return void response.writeHead(301, { location: `${path}/` }).end();
      file = join(file, 'index.html');
    }
    if (!existsSync(file)) file = join(clientDir, '__spa-fallback.html');
    response
      .writeHead(200, { 'content-type': TYPES[extname(file)] ?? 'application/octet-stream' })
      .end(readFileSync(file));
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  return server;
}

journey(
  'on a host that redirects pages and never misses a file, a shop sells without a network all the same',
  async ({ browser, backend }) => {
    const clientDir = mkdtempSync(join(tmpdir(), 'kalvoro-host-'));
    cpSync(join(import.meta.dirname, '../build/client'), clientDir, { recursive: true });
    const host = await ordinaryHost(clientDir, backend.url);
    const baseURL = `http://localhost:${(host.address() as AddressInfo).port}`;
    const context = await browser.newContext({ ...screenOptions(1280), baseURL });
    try {
      backend.db.table('settings', 'toko-berkah').update('store', { offlineMode: true });
      await signIn(context, baseURL, 'cashier');
      // The first visit meets a half-finished upload: the payment's script is still missing.
      const [late] = globSync('assets/PosPaymentPanel-*.js', { cwd: clientDir }).map((name) =>
        join(clientDir, name),
      );
      renameSync(late!, `${late}.away`);
      const page = await openLive(context, '/dashboard');
      await filesStored(page);
      renameSync(`${late}.away`, late!);
      await page.reload();
      await filesStored(page);

      await page.goto('/pos');
      for (const copy of ['pos-products', 'shift-current']) await untilKept(page, copy);
      await context.setOffline(true);
      await page.reload();
      await page.getByRole('button', { name: /Kopi Hitam Saset.*Rp/ }).click();
      for (const name of ['Bayar Rp 2.000', 'Pas', 'Konfirmasi Pembayaran'])
        await page.getByRole('button', { name, exact: true }).click();
      await page.getByText('Transaksi Berhasil').waitFor();
    } finally {
      await context.close();
      host.closeAllConnections();
      host.close();
      rmSync(clientDir, { recursive: true, force: true });
    }
  },
);
