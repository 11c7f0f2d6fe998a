import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
};
/** Screens whose address names a record have no file each. */
const DRAWN_BY_ADDRESS = /^\/sa\/white-label\/[^/]+\/?$/;
const COMPRESSED = /text|javascript|json|svg|wasm/;

const packers = {
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: promisify(gzip) as (bytes: Buffer) => Promise<Buffer>,
};

/** Serves the built screens as a web host would: one HTML file a route, long-lived hashed assets, packed. */
export function staticFiles(root: string, isPacked = true) {
  const base = resolve(root);
  const packed = new Map<string, Promise<Buffer>>();

  async function locate(path: string): Promise<{ file: string; status: number } | undefined> {
    const wanted = resolve(base, `.${path}`);
    if (wanted !== base && !wanted.startsWith(base + sep)) return undefined;
    for (const file of [wanted, join(wanted, 'index.html')]) {
      if (await isFile(file)) return { file, status: 200 };
    }
    // A missing picture or script must not look like a page.
    if (extname(path) && extname(path) !== '.html') return undefined;
    const anyScreen = ['__spa-fallback.html', 200] as const;
    const unknown = ['404.html', 404] as const;
    for (const [name, status] of DRAWN_BY_ADDRESS.test(path) ? [anyScreen] : [unknown, anyScreen]) {
      if (await isFile(join(base, name))) return { file: join(base, name), status };
    }
    return undefined;
  }

  return async (path: string, request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const found = path.includes('\0') ? undefined : await locate(path);
    if (!found) {
      response.writeHead(404, { 'content-type': 'text/plain; charset=utf-8' }).end('Tidak ditemukan.');
      return;
    }
    const { file, status } = found;
    const { mtimeMs, size } = await stat(file);
    const etag = `"${mtimeMs.toString(36)}-${size.toString(36)}"`;
    const type = TYPES[extname(file)] ?? 'application/octet-stream';
    const headers: Record<string, string> = {
      'content-type': type,
      etag,
      vary: 'accept-encoding',
      // No other site may show these pages in a frame and lay its own buttons over ours.
      'content-security-policy': "frame-ancestors 'self'",
      'cache-control': cacheRule(path),
    };
    if (request.headers['if-none-match'] === etag) {
      response.writeHead(304, headers).end();
      return;
    }
    const accepted = String(request.headers['accept-encoding'] ?? '');
    const encoding =
      isPacked && COMPRESSED.test(type) && (['br', 'gzip'] as const).find((name) => accepted.includes(name));
    let bytes: Buffer;
    if (encoding) {
      const key = `${encoding} ${etag} ${file}`;
      let pending = packed.get(key);
      if (!pending) {
        pending = readFile(file).then(packers[encoding]);
        packed.set(key, pending);
      }
      bytes = await pending;
      headers['content-encoding'] = encoding;
    } else {
      bytes = await readFile(file);
    }
    headers['content-length'] = String(bytes.length);
    response.writeHead(status, headers).end(request.method === 'HEAD' ? undefined : bytes);
  };
}

function cacheRule(path: string): string {
  if (path === '/sw.js') return 'no-store';
  return path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache';
}

async function isFile(path: string): Promise<boolean> {
  return stat(path).then(
    (found) => found.isFile(),
    () => false,
  );
}
