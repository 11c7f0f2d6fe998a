import { Api, type Handler } from '../api.ts';
import { areas } from '../areas.ts';
import { sessionOf, Tokens } from '../auth.ts';
import { Call, Refusal, type Upload } from '../call.ts';
import { Database, type Fields, type Row } from '../database.ts';
import { openDemoShop } from '../demo/shop.ts';
import { Faults } from '../faults.ts';
import { checkRights } from '../rights.ts';

/** What a handler read of a call, and what came of it. */
export interface Outcome {
  query: string[];
  body: string[];
  /** It stores the body as it comes. */
  takesAll: boolean;
  takesFile: boolean;
  answer?: unknown;
  refusal?: Refusal;
}

/** Whose endpoints most of them are comes first. */
const PEOPLE = ['pemilik', 'modul', 'platform', 'kalpay', 'kurir', 'admin'];
const PICTURE: Upload = { field: 'file', name: 'foto.png', type: 'image/png', bytes: new Uint8Array(8) };

/** Carries an answer out of a change that is taken back. */
class TakenBack extends Error {
  readonly answer: unknown;
  constructor(answer: unknown) {
    super();
    this.answer = answer;
  }
}

/** Keeps the bodies that the demo's past is played with. */
class NotingApi extends Api {
  readonly bodies = new Map<string, Fields>();

  override on(endpoint: string, handler: Handler): void {
    super.on(endpoint, (call) => {
      if (!this.bodies.has(endpoint)) this.bodies.set(endpoint, call.body);
      return handler(call);
    });
  }
}

/** The same fields; whoever reads one has its name noted. */
function watched<Of extends object>(fields: Of, onRead: (name: string) => void, onReadAll = () => {}): Of {
  return new Proxy(fields, {
    get(target, name) {
      if (typeof name === 'string') onRead(name);
      return Reflect.get(target, name);
    },
    ownKeys(target) {
      onReadAll();
      return Reflect.ownKeys(target);
    },
  });
}

/** A demo shop of its own whose endpoints can be tried: whatever they write is taken back. */
export class DemoCaller {
  readonly db = new Database(':memory:');
  readonly people: Row[];
  readonly endpoints: ReadonlySet<string>;
  /** By endpoint: what the demo's own past sent there. */
  readonly bodies: ReadonlyMap<string, Fields>;
  readonly #api: Api;

  constructor() {
    const api = new NotingApi(new Tokens(this.db), new Faults(), () => {});
    for (const area of areas) area(api);
    this.db.change(() => openDemoShop(this.db, api));
    const users = this.db.table('users');
    this.people = PEOPLE.map((name) => users.find(({ email }) => email === `${name}@kalvoro.test`)!);
    this.endpoints = new Set(api.endpoints.filter((endpoint) => !endpoint.includes(' /dev/')));
    this.bodies = new Map(api.bodies);
    this.#api = api;
  }

  isOpen(endpoint: string): boolean {
    return this.#routeOf(endpoint).open;
  }

  ask(
    endpoint: string,
    who: Row,
    params: Record<string, string>,
    body: Fields = {},
    files = [PICTURE],
  ): Outcome {
    const route = this.#routeOf(endpoint);
    const query = new Set<string>();
    const read = new Set<string>();
    let takesAll = false;
    let takesFile = false;
    const call = new Call({
      db: this.db,
      params,
      query: watched({}, (name) => query.add(name)),
      body: watched(
        body,
        (name) => read.add(name),
        () => {
          takesAll = true;
        },
      ),
      files: watched(files, () => {
        takesFile = true;
      }),
      origin: 'http://localhost',
      session: sessionOf(this.db, who),
    });
    const end = (result: Pick<Outcome, 'answer' | 'refusal'>): Outcome => ({
      query: [...query],
      body: [...read],
      takesAll,
      takesFile,
      ...result,
    });
    try {
      if (!route.open) checkRights(call, endpoint);
      return this.db.change(() => {
        throw new TakenBack(route.handler(call));
      });
    } catch (error) {
      if (error instanceof TakenBack) return end({ answer: error.answer });
      // What is missing in a body makes a handler stumble: the server refuses that too.
      return end({ refusal: error instanceof Refusal ? error : new Refusal(400, String(error)) });
    }
  }

  #routeOf(endpoint: string) {
    const [method = '', path = ''] = endpoint.split(' ');
    return this.#api.match(method, path)!.route;
  }
}
