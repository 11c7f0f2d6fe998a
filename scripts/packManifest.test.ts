import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { packedManifest } from './packManifest.ts';

test('the packed table of screens unpacks to what the router wrote', () => {
  const routes = {
    root: { id: 'root', path: '', module: '/assets/root-1.js', css: ['/assets/root.css'] },
    list: {
      id: 'list',
      parentId: 'root',
      path: '/list',
      module: '/assets/list-1.js',
      hasDefaultExport: true,
    },
    form: { id: 'form', parentId: 'root', index: true, module: '/assets/form-1.js', hasErrorBoundary: true },
  };
  const imports = { root: ['kit'], list: ['kit', 'table'], form: ['fields', 'table'] };
  const manifest = (shared: string[]) => ({
    entry: { module: '/assets/entry.js', imports: ['/assets/kit.js'] },
    version: '1a',
    routes: Object.fromEntries(
      Object.entries(routes).map(([id, route]) => [
        id,
        {
          ...route,
          imports: imports[id as keyof typeof imports]
            .filter((name) => !shared.includes(name))
            .map((name) => `/assets/${name}.js`),
        },
      ]),
    ),
  });
  const window: { __reactRouterManifest?: unknown } = {};
  const script = `window.__reactRouterManifest=${JSON.stringify(manifest([]))};`;
  runInNewContext(packedManifest(script), { window });
  expect(JSON.parse(JSON.stringify(window.__reactRouterManifest))).toEqual(manifest(['kit']));
});
