import { readStoredJson, writeStored } from '#core/storage.ts';
import { writeTabRecord } from '#core/tabStorage.ts';
import { fixClientRef, fixedClientRef } from '#offline/clientRefs.ts';
import type { HeldBill } from '#pos/cart/heldBills.ts';
import { PENDING_REF_KEY } from '#pos/tabRecords.ts';

/**
 * A held bill stays with the backend while it is in a cart, and goes once its sale is recorded: a till
 * that is closed, or serves somebody else first, loses nothing. These notes stand with the cart's
 * reference, and go with it.
 */
interface BillNotes {
  /** The bill that was taken up. */
  billId?: string;
  /** The cart is being saved under this reference, and perhaps already was. */
  isSaving?: boolean;
}

/** Bills of a backend that doesn't tell the reference all follow from their id. */
export const saleRefOf = ({ id, saleRef }: HeldBill) => saleRef ?? `off_bill_${id}`;

export const readNotes = () => fixedClientRef<BillNotes>(PENDING_REF_KEY);

/** The id of the bill that is in the cart, if any. */
export const billInCart = () => readNotes()?.billId;

/** Notes that the tab's cart is this bill now. */
export function takeUpBill(bill: HeldBill): void {
  fixClientRef(PENDING_REF_KEY, saleRefOf(bill), { billId: bill.id });
}

/** The goods of a bill that was deleted stay in the cart, as a sale of their own. */
export function letGoOfBill(id: string): void {
  if (billInCart() === id) writeTabRecord(PENDING_REF_KEY);
}

const FINISHED_KEY = 'pos_finished_bills';
const REMEMBERED_MS = 14 * 24 * 60 * 60_000;

/** Ids and sale references of bills that are over, with the time. */
export const readFinished = () => readStoredJson<Record<string, number>>(FINISHED_KEY) ?? {};

export function setFinished(keys: string[], isFinished: boolean) {
  if (keys.length === 0) return;
  const now = Date.now();
  const others = Object.entries(readFinished()).filter(
    ([key, at]) => !keys.includes(key) && now - at < REMEMBERED_MS,
  );
  const finished = Object.fromEntries([...others, ...(isFinished ? keys.map((key) => [key, now]) : [])]);
  writeStored(FINISHED_KEY, JSON.stringify(finished));
}

/** What tells that the bill in the cart is over: noted when it is sold, and taken back after a refusal. */
export function billToFinish(): (isSold: boolean) => void {
  const notes = readNotes();
  const keys = notes ? [notes.clientRef, ...(notes.billId ? [notes.billId] : [])] : [];
  return (isSold) => setFinished(keys, isSold);
}
