import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import { currentScope } from '#offline/scope.ts';
import { type CartRef, stableClientRef } from '#pricing/cartKey.ts';

/** The key of a sale or of another write: the backend keeps one record per key. */
export function newClientRef(): string {
  if (crypto.randomUUID) return `off_${crypto.randomUUID()}`;
  return `off_${Date.now()}_${Math.floor(Math.random() * 1e9).toString(36)}`;
}

const LOCAL_PREFIX = 'local_';

/** The id of a record made on this device, until the backend gives it one. */
export function newLocalId(): string {
  if (crypto.randomUUID) return LOCAL_PREFIX + crypto.randomUUID();
  return `${LOCAL_PREFIX}${Date.now()}_${Math.random().toString(36).slice(2)}`;
}

export function isLocalId(id: unknown): id is string {
  return typeof id === 'string' && id.startsWith(LOCAL_PREFIX);
}

/** The reference of the tab's cart, with the cart that it belongs to. */
interface PendingRef extends CartRef {
  /** The run of the page that sends its sale; the device has written it down. */
  sentBy?: string;
}

/** This run of the page; a reload is another one. */
const PAGE = newClientRef();

function readPendingRef<Notes>(storageKey: string): (PendingRef & Notes) | null {
  const stored = readTabRecord<PendingRef & Notes>(storageKey);
  const isPair = typeof stored?.cartKey === 'string' && typeof stored.clientRef === 'string';
  return isPair ? stored : null;
}

/**
 * The reference of the cart that is being paid, kept for the tab: paying the same cart again, also
 * after a reload, sends the same reference. The caller removes the storage key after the sale.
 */
export function resolvePendingClientRef(storageKey: string, cartKey: string): string {
  const fixed = fixedClientRef(storageKey);
  if (fixed) return fixed.clientRef;
  const pair = stableClientRef(readPendingRef(storageKey), cartKey, newClientRef());
  writeTabRecord(storageKey, pair);
  return pair.clientRef;
}

/** The key of whatever cart the tab holds for this user, store and outlet. */
const anyCart = () => `* ${currentScope()}`;

/** Gives the tab's cart a reference that it keeps however it changes, with notes about it. */
export function fixClientRef(storageKey: string, clientRef: string, notes: object = {}): void {
  writeTabRecord(storageKey, { ...notes, cartKey: anyCart(), clientRef });
}

export function fixedClientRef<Notes>(storageKey: string): (PendingRef & Notes) | undefined {
  const stored = readPendingRef<Notes>(storageKey);
  return stored?.cartKey === anyCart() ? stored : undefined;
}

/** Notes that the device has written the cart's sale down, or that it was refused and is open again. */
export function markPendingSale(storageKey: string, isWrittenDown: boolean): void {
  const stored = readPendingRef(storageKey);
  if (stored) writeTabRecord(storageKey, { ...stored, sentBy: isWrittenDown ? PAGE : undefined });
}

/** The reference of a cart that this page is not selling right now. */
export function idleClientRef(storageKey: string): string | undefined {
  const stored = readPendingRef(storageKey);
  return stored && stored.sentBy !== PAGE ? stored.clientRef : undefined;
}

/** Whether the page closed while it sent the cart's sale: the device sends it now, and the cart is over. */
export function wasLeftSelling(storageKey: string): boolean {
  const sentBy = readPendingRef(storageKey)?.sentBy;
  return sentBy !== undefined && sentBy !== PAGE;
}
