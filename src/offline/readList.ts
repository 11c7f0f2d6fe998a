import { isBackendSilent, type PagedList } from '#core/api.ts';
import { cacheGet, cacheSet } from '#offline/browserDb.ts';
import { type DeviceList, heldAnswer, keepAnswer } from '#offline/deviceList.ts';
import { isRefusal } from '#offline/failures.ts';
import { currentScope } from '#offline/scope.ts';

/** Reads from the backend; the device keeps the answer, unless the user has moved on meanwhile. */
async function readAndKeep<T>(read: () => Promise<T>, keep: (answer: T) => unknown): Promise<T> {
  const scope = currentScope();
  const answer = await read();
  if (scope === currentScope()) void keep(answer);
  return answer;
}

/** Makes the device's copy new. Fails when no answer comes. */
export function renewCopy<T>(copy: string, read: () => Promise<T>): Promise<T> {
  // An answer without content takes nothing away: a shift opened here may not be known there yet.
  return readAndKeep(read, (answer) => (answer === null ? undefined : cacheSet(copy, answer)));
}

/** Parameters that change how a list is shown, not what belongs to it. */
const VIEW_PARAMETERS = new Set(['page', 'limit', 'pageSize', 'perPage', 'sort']);

/** Whether a query asks for the list as it opens. Only that answer is worth keeping as the copy. */
function isWholeList(query: object): boolean {
  const { page = 1 } = query as { page?: unknown };
  const isFiltered = Object.entries(query).some(
    ([name, value]) => !VIEW_PARAMETERS.has(name) && value !== undefined && value !== null && value !== '',
  );
  return !isFiltered && Number(page) === 1;
}

/**
 * Reads a list that the device keeps a copy of. Without an answer from the backend the device gives
 * what it holds; a refusal is passed on. `query` is what the caller asks the backend for: the
 * unfiltered first page becomes the copy.
 *
 * A copy given by its name comes back as it was kept. A `DeviceList` is also searched, filtered,
 * sorted and paged on the device, with the changes that still wait to be sent.
 */
export function readList<Answer>(copy: string, query: object, read: () => Promise<Answer>): Promise<Answer>;
export function readList<
  Row extends { id: string },
  Body extends object,
  Query extends object,
  Answer extends Row[] | PagedList<Row>,
>(list: DeviceList<Row, Body, Query>, query: Query, read: () => Promise<Answer>): Promise<Answer>;
export async function readList(
  list: string | DeviceList<{ id: string }, never>,
  query: object,
  read: () => Promise<{ id: string }[]>,
): Promise<unknown> {
  const keep = (answer: { id: string }[]) => {
    if (!isWholeList(query)) return;
    return typeof list === 'string' ? cacheSet(list, answer) : keepAnswer(list.entity, answer);
  };
  const held = () => (typeof list === 'string' ? cacheGet(list) : heldAnswer(list, query));
  return answerOrCopy(readAndKeep(read, keep), held);
}

/** A dead connection can keep a request waiting for minutes, though the device has what it asks for. */
const PATIENCE_MS = 6000;

/** An answer, or what the device holds when it doesn't come in time. */
export async function answerInTime<T>(answer: Promise<T>, held: () => Promise<T | null>): Promise<T> {
  const late = new Promise<null>((resolve) => {
    // The last request waited in vain: the copy comes at once, and this one goes on beside it.
    setTimeout(resolve, isBackendSilent() ? 0 : PATIENCE_MS, null);
  });
  const inTime = await Promise.race([answer.then((value) => ({ value })), late]);
  return inTime ? inTime.value : Promise.race([answer, held().then((copy) => copy ?? answer)]);
}

async function answerOrCopy<T>(answer: Promise<T>, held: () => Promise<T | null>): Promise<T> {
  try {
    return await answerInTime(answer, held);
  } catch (failure) {
    const copy = isRefusal(failure) ? null : await held();
    if (copy === null) throw failure;
    return copy;
  }
}
