import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

interface Route {
  id: string;
  parentId?: string;
  path?: string;
  module: string;
  imports?: string[];
  [more: string]: unknown;
}

interface Manifest {
  entry: { imports: string[] };
  routes: Record<string, Route>;
}

const HEAD = 'window.__reactRouterManifest=';

/** Runs in the page: makes the table again as the router knows it. */
const unpack = `((files,routes,rest)=>{
const url=(name)=>"/assets/"+name;
return{...rest,routes:Object.fromEntries(routes.map(([id,parentId,path,module,imports,more])=>
[id,{id,parentId:parentId??void 0,path:path??void 0,module:url(module),imports:imports.map((at)=>url(files[at])),...more}]))}})`;

const nameOf = (url: string) => url.replace('/assets/', '');

/** The router's table of all screens as a script of a quarter of its length: it travels with every first page. */
export function packedManifest(script: string): string {
  const { routes, ...rest } = JSON.parse(script.slice(HEAD.length).replace(/;\s*$/, '')) as Manifest;
  const files: string[] = [];
  const indexOf = (url: string) => {
    const name = nameOf(url);
    return files.includes(name) ? files.indexOf(name) : files.push(name) - 1;
  };
  const loaded = [...rest.entry.imports, ...(routes['shell/AdminShell']?.imports ?? [])];
  const rows = Object.values(routes).map(({ id, parentId, path, module, imports = [], ...more }) => [
    id,
    parentId,
    path,
    nameOf(module),
    // What the frame around the screens has loaded needn't be fetched ahead.
    imports.filter((url) => !loaded.includes(url)).map(indexOf),
    Object.fromEntries(Object.entries(more).filter(([, value]) => value !== false && String(value) !== '')),
  ]);
  return `${HEAD}${unpack.replaceAll('\n', '')}(${[files, rows, rest].map((part) => JSON.stringify(part)).join()});`;
}

export function packManifest(client: string): void {
  for (const file of globSync('assets/manifest-*.js', { cwd: client })) {
    const path = join(client, file);
    writeFileSync(path, packedManifest(readFileSync(path, 'utf8')));
  }
}
