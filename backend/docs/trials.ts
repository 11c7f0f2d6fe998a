import type { Page } from '../call.ts';
import type { Fields, Row } from '../database.ts';
import type { DemoCaller, Outcome } from './demoCaller.ts';

/** What an endpoint was seen to take and to answer. */
export interface Trial {
  method: string;
  path: string;
  /** Needs no session. */
  isOpen: boolean;
  /** Of the one who asked. */
  role: string;
  /** What the placeholders of its path stood for. */
  params: Params;
  query: string[];
  /** Every field that it reads, with an example or undefined. */
  body: Fields;
  required: string[];
  takesFile: boolean;
  /** Absent when it refused every attempt. */
  answer?: { value: unknown };
}

type Params = Record<string, string>;

const RECORDS_TRIED = 5;
/** Fields that no record has. */
const UNSEEN: Fields = { currentPassword: 'kalvoro123', newPassword: 'kalvoro456', confirm: 'RESET' };
/** What the backend itself writes into a record. */
const OWN_FIELD = /^(id|clientRef|createdAt|updatedAt|storeId|_.*|total[A-Z].*|outstanding.*|.*Count)$/;
/** Fields in which no two records are alike. */
const NAME = /^(name|phone|email|code|slug|sku|barcode|number|.*No)$/;

/** Neither is an empty list. */
const isFilled = (value: unknown) => value !== undefined && value !== null && String(value) !== '';

/** Records of another kind that a list shows beside its own are not written with them. */
const isWritten = (name: string, value: unknown) =>
  !OWN_FIELD.test(name) && (typeof value !== 'object' || value === null || Array.isArray(value));

const renamed = (name: unknown) =>
  typeof name === 'number' ? name + 100 : `${name}`.replace(/\d?$/, (last) => (last === '' ? ' 2' : '9'));

function rowsOf(answer: unknown): Row[] {
  const { data = answer } = (answer ?? {}) as Page;
  const rows = (Array.isArray(data) ? data : [data]) as Row[];
  return rows.filter((row) => row && typeof row === 'object');
}

/**
 * Finds out what endpoints take by trying them in a demo shop. So the documentation says what the backend does,
 * and follows it without a hand.
 */
export class Explorer {
  readonly #shop: DemoCaller;
  readonly #lists = new Map<string, Row[]>();
  /** A field mostly means the same wherever it stands, so any record may lend its value. */
  readonly #lent: Fields = { ...UNSEEN };

  constructor(shop: DemoCaller) {
    this.#shop = shop;
    for (const body of shop.bodies.values()) this.#learn(body);
    for (const endpoint of shop.endpoints) {
      const [method, path = ''] = endpoint.split(' ');
      if (method !== 'GET' || path.includes(':')) continue;
      for (const who of shop.people) for (const row of this.#recordsAt(path, who, {})) this.#learn(row);
    }
  }

  tryOut(endpoint: string): Trial {
    const [method = '', path = ''] = endpoint.split(' ');
    const isOpen = this.#shop.isOpen(endpoint);
    let best: Trial | undefined;
    for (const who of this.#shop.people) {
      const places = this.#paramsFor(path, who);
      let isForOthers = true;
      for (const params of places.length > 0 ? places : [{}]) {
        const { body, outcome } = this.#fill(endpoint, who, params);
        const { query, takesFile, refusal, answer } = outcome;
        const seen = { method, path, isOpen, role: who.role, params, query, body, takesFile };
        if (!refusal) {
          const required = this.#requiredOf(endpoint, who, params, body);
          if (takesFile && this.#shop.ask(endpoint, who, params, body, []).refusal) required.push('file');
          return { ...seen, required, answer: { value: answer } };
        }
        if (!best || Object.keys(body).length > Object.keys(best.body).length)
          best = { ...seen, required: [] };
        isForOthers &&= refusal.status === 403 || refusal.status === 404;
        if (refusal.status === 403) break;
      }
      if (!isForOthers) break;
    }
    return best!;
  }

  #learn(fields: Fields): void {
    for (const [name, value] of Object.entries(fields))
      if (isFilled(value) && typeof value !== 'object') this.#lent[name] ??= value;
  }

  #recordsAt(path: string, who: Row, params: Params): Row[] {
    const endpoint = `GET ${path}`;
    const key = [who.id, path, ...Object.values(params)].join(' ');
    const isList = this.#shop.endpoints.has(endpoint);
    const rows = this.#lists.get(key) ?? (isList ? rowsOf(this.#shop.ask(endpoint, who, params).answer) : []);
    this.#lists.set(key, rows);
    return rows;
  }

  /** What the placeholders of a path may stand for: records of the list above each. */
  #paramsFor(path: string, who: Row): Params[] {
    const at = path.lastIndexOf('/:');
    if (at < 0) return [{}];
    const [name = ''] = path.slice(at + 2).split('/');
    const above = path.slice(0, at);
    return this.#paramsFor(above, who).flatMap((params) =>
      this.#recordsAt(above, who, params)
        .slice(0, RECORDS_TRIED)
        .map((row) => ({ ...params, [name]: String(row[name] ?? row.id ?? row.uid) })),
    );
  }

  /**
   * Begins with what the demo's past sent there and adds the fields that the endpoint looks for, as a record like
   * those it has would fill them, until it is content or has seen all that is known.
   */
  #fill(endpoint: string, who: Row, params: Params): { body: Fields; outcome: Outcome } {
    const [method, path = ''] = endpoint.split(' ');
    const records = this.#recordsAt(path.replace(/\/:\w+$/, ''), who, params);
    const record: Fields = records.find(({ id }) => id === params.id) ?? records[0] ?? {};
    const recordFields = Object.keys(record).filter((name) => isWritten(name, record[name]));
    const body: Fields = { ...this.#shop.bodies.get(endpoint) };
    let isRenamed = false;
    for (;;) {
      const outcome = this.#shop.ask(endpoint, who, params, body);
      const isTaken = outcome.refusal?.status === 409;
      if (isTaken && !isRenamed) {
        isRenamed = true;
        for (const name of Object.keys(body).filter((one) => NAME.test(one) && isFilled(body[one])))
          body[name] = renamed(body[name]);
        continue;
      }
      const refusal = String(outcome.refusal?.messages);
      const [, choice, first] = /^(\w+) must be one of (\w+)/.exec(refusal) ?? [];
      if (choice) {
        body[choice] = first;
        continue;
      }
      const missing = /^(\w+) should not be empty/.exec(refusal)?.slice(1) ?? [];
      const wanted = [...outcome.body, ...(outcome.takesAll ? recordFields : []), ...missing];
      const more = wanted.filter((name) => !(name in body) && !OWN_FIELD.test(name));
      if (more.length === 0 || method === 'GET' || method === 'DELETE') return { body, outcome };
      for (const name of more) {
        const own = isWritten(name, record[name]) && isFilled(record[name]) ? record[name] : undefined;
        // What it does without needs no example from elsewhere.
        body[name] = own ?? (outcome.refusal ? this.#lent[name] : undefined);
      }
    }
  }

  #requiredOf(endpoint: string, who: Row, params: Params, body: Fields): string[] {
    return Object.keys(body).filter((name) => {
      const { [name]: value, ...rest } = body;
      return value !== undefined && this.#shop.ask(endpoint, who, params, rest).refusal;
    });
  }
}
