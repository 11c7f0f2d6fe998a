import type { PagedList } from '#core/api.ts';
import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { engineOrNull } from '#offline/engine.ts';
import type { Entity } from '#offline/mutationKinds.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { isWholeList, readAndKeep } from '#offline/readList.ts';
import { currentScope } from '#offline/scope.ts';
import { writeOrQueue } from '#offline/writeOrQueue.ts';
import { type Arrangement, arrangeRows } from '#ui/arrangeRows.ts';

interface Identified {
  id: string;
}

/** A kind of record that the device can list, add and change without a network. */
export interface DeviceList<Row extends Identified, Body extends object, Query extends object = object>
  extends Arrangement<Row, Query> {
  entity: Entity;
  /** The name of the device's copy of the list. */
  copyKey: string;
  /** Where the phone app keeps every record of this kind, if its sync reads them. */
  domain?: string;
  /** A page of the phone app's own table for these records, or null without one. */
  local?: (query: Query) => Promise<PagedList<Row> | null>;
  /** A new record as it is shown until the backend has it. */
  provisional: (id: string, body: Body) => Row;
}

interface PageQuery {
  search?: string;
  sort?: string;
  page?: number;
  limit?: number;
  pageSize?: number;
}

/**
 * Reads a page of a list. Without an answer from the backend the device searches, filters, sorts and
 * pages what it holds itself.
 */
export async function readPage<Row extends Identified, Body extends object, Query extends PageQuery>(
  list: DeviceList<Row, Body, Query>,
  query: Query,
  read: (query: Query) => Promise<PagedList<Row>>,
): Promise<PagedList<Row>> {
  const scope = currentScope();
  try {
    const page = await read(query);
    if (isWholeList(query as Record<string, unknown>) && scope === currentScope())
      void keepPage(list.copyKey, page);
    return page;
  } catch (failure) {
    if (isRefusal(failure)) throw failure;
    const local = await list.local?.(query).catch(() => null);
    if (local) return local;
    const held = await heldRows(list);
    if (!held) throw failure;
    const { search, sort = 'newest', page = 1, pageSize = 25, limit = pageSize } = query;
    const rows = arrangeRows(held, list, { search, sort, filters: query });
    const meta = { total: rows.length, page, limit, totalPages: Math.ceil(rows.length / limit) };
    return { data: rows.slice((page - 1) * limit, page * limit), meta };
  }
}

/** Reads a list that comes in one answer. Without it the device gives what it holds. */
export async function readRows<Row extends Identified, Body extends object>(
  list: DeviceList<Row, Body>,
  read: () => Promise<Row[]>,
): Promise<Row[]> {
  try {
    return await readAndKeep([list.copyKey], read);
  } catch (failure) {
    const held = isRefusal(failure) ? undefined : await heldRows(list);
    if (!held) throw failure;
    return held;
  }
}

type Copy<Row> = Row[] | { data: Row[] } | null;

const rowsOf = <Row>(copy: Copy<Row>): Row[] => (Array.isArray(copy) ? copy : (copy?.data ?? []));

/** A page brings the copy up to date and never shortens it: it has to stand in for the whole list. */
async function keepPage<Row extends Identified>(copyKey: string, page: PagedList<Row>) {
  const scope = currentScope();
  const fresh = new Set(page.data.map((row) => row.id));
  const older = rowsOf(await cacheGet<Copy<Row>>(copyKey)).filter((row) => !fresh.has(row.id));
  const data = [...page.data, ...older].slice(0, page.meta.total);
  if (scope === currentScope()) await cacheSet(copyKey, { ...page, data });
}

/** What the device knows of a list, with the changes that still wait to be sent. */
async function heldRows<Row extends Identified, Body extends object, Query extends object>(
  list: DeviceList<Row, Body, Query>,
): Promise<Row[] | undefined> {
  const { entity, copyKey, domain } = list;
  const engine = await engineOrNull();
  const isOwnPlace = domain !== undefined && (await engine?.holdsCurrentPlace());
  const synced = isOwnPlace ? await engine!.cache.list<Row>(domain) : [];
  const copy = await cacheGet<Copy<Row>>(copyKey);
  const waiting = (await engine?.queue.pending()) ?? [];
  const rows = new Map([...synced, ...rowsOf(copy)].map((row) => [row.id, row]));
  for (const { id, kind, payload } of waiting) {
    if (kind === `${entity}.create`) rows.set(id, list.provisional(id, payload as Body));
    if (kind !== `${entity}.update`) continue;
    const { data, ...target } = payload as { data: Partial<Row> } & Record<string, unknown>;
    const row = rows.get(String(target[`${entity}Id`]));
    if (row) rows.set(row.id, { ...row, ...data });
  }
  // An empty list would say that the shop has none.
  return copy || rows.size > 0 ? [...rows.values()] : undefined;
}

/** Adds and changes records. When no answer comes, the phone app queues the write. */
export function queuedWrites<Row extends Identified, Body extends object, Query extends object>(
  list: DeviceList<Row, Body, Query>,
) {
  const { entity, provisional } = list;
  return {
    create: (body: Body) =>
      writeOrQueue<Row>({ kind: `${entity}.create`, body }, (id) => provisional(id, body)),
    update: ({ id, body }: { id: string; body: Partial<Body> }) =>
      writeOrQueue<unknown>({ kind: `${entity}.update`, id, body }, () => undefined),
  };
}
