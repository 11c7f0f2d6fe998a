import { Worker } from 'node:worker_threads';
import type { Database } from '../database.ts';
import { type WrittenDocs, withOwnRecords } from './writeDocs.ts';

let written: Promise<WrittenDocs> | undefined;

/** It takes some seconds, so it is done beside the server, and once. */
function write(): Promise<WrittenDocs> {
  const writer = new Worker(new URL('./writer.ts', import.meta.url), {
    // With this setting of `node --watch` the worker's first messages would name the files that it reads.
    env: { ...process.env, WATCH_REPORT_DEPENDENCIES: '' },
  });
  writer.unref();
  return new Promise((done, failed) => writer.once('message', done).once('error', failed));
}

/** The text of a documentation file such as "data/auth.json", or nothing when there is none. */
export async function docsFile(path: string, db: Database): Promise<string | undefined> {
  written ??= write();
  const { files, places } = await written.catch((error) => {
    written = undefined;
    throw error;
  });
  const name = /^data\/([\w-]+)\.json$/.exec(path)?.[1] ?? '';
  return Object.hasOwn(files, name) ? withOwnRecords(files[name]!, places, db) : undefined;
}
