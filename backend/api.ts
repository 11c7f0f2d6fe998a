import type { Tokens } from './auth.ts';
import type { Call } from './call.ts';
import type { Faults } from './faults.ts';
import { addRecords, type RecordOptions } from './records.ts';

/** What a handler gives becomes the envelope's `data`; a `Response` is sent as it is. */
export type Handler = (call: Call) => unknown;

export interface Route {
  /** As it was added, such as "GET /products/:id". */
  endpoint: string;
  method: string;
  segments: string[];
  handler: Handler;
  open: boolean;
}

/** The endpoints of the REST API, gathered from the files in `areas/`. */
export class Api {
  readonly #routes = new Map<string, Route>();
  readonly tokens: Tokens;
  readonly faults: Faults;
  /** Prints a line on the server's console. */
  readonly log: (line: string) => void;

  constructor(tokens: Tokens, faults: Faults, log: (line: string) => void) {
    this.tokens = tokens;
    this.faults = faults;
    this.log = log;
  }

  /** Adds an endpoint for signed-in users, such as `api.on('POST /orders/:id/void', (call) => ...)`. */
  on(endpoint: string, handler: Handler): void {
    this.#add(endpoint, handler, false);
  }

  /** Adds an endpoint that needs no session. */
  open(endpoint: string, handler: Handler): void {
    this.#add(endpoint, handler, true);
  }

  /** Adds list, get, create, update and remove of a plain record. */
  records(path: string, options: RecordOptions = {}): void {
    addRecords(path, options, (endpoint, handler) => {
      // An endpoint of its own takes the place of the general one, wherever it is written.
      if (!this.#routes.has(endpoint)) this.on(endpoint, handler);
    });
  }

  /** Every endpoint, such as "GET /products/:id". */
  get endpoints(): string[] {
    return [...this.#routes.keys()];
  }

  #add(endpoint: string, handler: Handler, open: boolean): void {
    const [method = '', path = ''] = endpoint.split(' ');
    this.#routes.set(endpoint, { endpoint, method, segments: path.split('/').slice(1), handler, open });
  }

  /** The route of a path: one without a placeholder goes before one with it. */
  match(method: string, path: string): { route: Route; params: Record<string, string> } | undefined {
    const parts = path.split('/').slice(1);
    let best: { route: Route; params: Record<string, string> } | undefined;
    for (const route of this.#routes.values()) {
      if (route.method !== method || route.segments.length !== parts.length) continue;
      const params: Record<string, string> = {};
      const fits = route.segments.every((segment, i) => {
        if (!segment.startsWith(':')) return segment === parts[i];
        params[segment.slice(1)] = decodeURIComponent(parts[i]!);
        return parts[i] !== '';
      });
      if (fits && (!best || Object.keys(params).length < Object.keys(best.params).length)) {
        best = { route, params };
      }
    }
    return best;
  }
}

export type Area = (api: Api) => void;
