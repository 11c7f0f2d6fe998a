import { envelope, Page } from '../call.ts';
import type { Database, Fields } from '../database.ts';
import { DemoCaller } from './demoCaller.ts';
import { GROUP_NAMES, groupOf } from './groups.ts';
import { labelOf } from './labels.ts';
import { Explorer, type Trial } from './trials.ts';

/** Examples are shown to everybody and kept on devices. */
const SECRET = /password|pin$|otp|token|secret|apiKey/i;
const LONGEST_TEXT = 200;

const QUERY_HELP: Record<string, string> = {
  search: 'words to look for',
  page: 'which page, from 1',
  limit: 'rows on a page',
  pageSize: 'the same as `limit`',
  sort: '`newest`, `oldest`, or a field with its direction such as `name-asc`',
  status: 'only those of this status',
  isActive: '`true` or `false`',
  startDate: 'first day, as `YYYY-MM-DD`',
  endDate: 'last day, as `YYYY-MM-DD`',
};
const KEY_HELP = 'optional, a key of your own: what is sent twice under it counts once';

const FOR_WHOM: Record<string, string> = {
  platform_owner: 'For the operators of the platform.',
  kalpay_ops: 'For the staff of payment operations.',
  courier: 'For couriers.',
  admin: 'For admins.',
};

/** One of each list stands for all of them, and long texts are cut. */
function sample(value: unknown, name = ''): unknown {
  if (Array.isArray(value)) return value.slice(0, 1).map((one) => sample(one, name));
  if (typeof value === 'string') {
    if (SECRET.test(name)) return '/* ... */';
    return value.length > LONGEST_TEXT ? `${value.slice(0, LONGEST_TEXT)}...` : value;
  }
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([key, one]) => [key, sample(one, key)]));
}

function queryTab(names: string[]): Fields {
  const rows = names.map((name) => [
    name,
    'string',
    ['optional', QUERY_HELP[name]].filter(Boolean).join(', '),
  ]);
  return { type: 'params', name: 'Query', columns: ['Parameter', 'Type', 'Description'], rows };
}

function bodyTab({ method, body, required, takesFile }: Trial): Fields {
  const typeOf = (value: unknown) => (Array.isArray(value) ? 'array' : typeof (value ?? ''));
  const need = (name: string) => (required.includes(name) ? 'required' : 'optional');
  const rows = Object.entries(body).map(([name, value]) => [name, typeOf(value), need(name)]);
  if (takesFile) rows.push(['file', 'File', need('file')]);
  else if (method === 'POST' && rows.length > 0) rows.push(['clientRef', 'string', KEY_HELP]);
  return { type: 'params', name: 'Body', columns: ['Field', 'Type', 'Description'], rows };
}

function answerTab({ method, answer }: Trial): Fields {
  const value = answer?.value;
  const body =
    value instanceof Response
      ? `/* a file: ${value.headers.get('content-type')} */`
      : sample(envelope(value, method === 'POST' ? 201 : 200));
  return { type: 'json', name: 'Response', body };
}

const isWrite = ({ method }: Trial) => method !== 'GET' && method !== 'DELETE';

function describe(trial: Trial, isResource: boolean): Fields {
  const { method, path, isOpen, role, query, body, params, takesFile, answer } = trial;
  const isList = answer?.value instanceof Page || Array.isArray(answer?.value);
  const example = Object.fromEntries(
    Object.entries(body)
      .filter(([name, value]) => value !== undefined && !SECRET.test(name))
      .map(([name, value]) => [name, sample(value)]),
  );
  return {
    id: `${method.toLowerCase()}${path.replace(/\W+/g, '-')}`,
    method,
    path,
    label: labelOf(method, path, isList, isResource),
    description: isOpen ? undefined : FOR_WHOM[role],
    auth: isOpen ? 'Public' : 'Bearer',
    contentType: isWrite(trial) ? (takesFile ? 'multipart/form-data' : 'application/json') : undefined,
    tabs: [
      query.length > 0 && queryTab(query),
      isWrite(trial) && bodyTab(trial),
      answer && answerTab(trial),
    ].filter((tab) => tab && tab.rows?.length !== 0),
    // Whoever tries a removal names the record.
    examples: method === 'DELETE' ? undefined : { ...example, ...params },
    presets:
      Object.keys(example).length > 0 && !takesFile ? [{ label: 'Example', body: example }] : undefined,
  };
}

/** Where a record stands among those of its kind. */
type Place = [kind: string, scope: string, at: number];

export interface WrittenDocs {
  /** The text of each file, by its name. */
  files: Record<string, string>;
  /** The records that the examples name. Another demo shop has the same ones under ids of its own. */
  places: Record<string, Place>;
}

const RECORD_ID = /\b[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}\b/g;

export function writeDocs(): WrittenDocs {
  const shop = new DemoCaller();
  const allPlaces = shop.db.places();
  const explorer = new Explorer(shop);
  const trials = [...shop.endpoints].map((endpoint) => explorer.tryOut(endpoint));
  for (const trial of trials) {
    // Without a record to change it was refused unread: it takes what a new record does.
    const isUnread = isWrite(trial) && !trial.answer && Object.keys(trial.body).length === 0;
    const creation = trials.find(({ method, path }) => method === 'POST' && trial.path === `${path}/:id`);
    if (isUnread && creation) trial.body = creation.body;
  }
  const files = Object.entries(GROUP_NAMES).map(([file, name]) => {
    const endpoints = trials
      .filter(({ path }) => groupOf(path) === file)
      .map((trial) => describe(trial, shop.endpoints.has(`GET ${trial.path}`)));
    return [file, JSON.stringify({ name, endpoints })];
  });
  const places: WrittenDocs['places'] = {};
  const note = (id: string) => {
    const place = places[id] ? undefined : allPlaces.get(id);
    if (!place) return;
    places[id] = place;
    note(place[1]);
  };
  for (const [id] of files.join().matchAll(RECORD_ID)) note(id);
  return { files: Object.fromEntries(files), places };
}

/** The text of a file, naming records of this backend in its examples. */
export function withOwnRecords(text: string, places: WrittenDocs['places'], db: Database): string {
  const ownId = (id: string): string => {
    const place = places[id];
    if (!place) return id;
    const [kind, scope, at] = place;
    return db.table(kind, ownId(scope)).all()[at]?.id ?? id;
  };
  return text.replace(RECORD_ID, ownId);
}
