import { parentPort } from 'node:worker_threads';
import { writeDocs } from './writeDocs.ts';

parentPort!.postMessage(writeDocs());
