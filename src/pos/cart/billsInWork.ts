import { isBackendSilent } from '#core/api.ts';
import { readStoredJson, writeStored } from '#core/storage.ts';
import { writeTabRecord } from '#core/tabStorage.ts';
import { outboxOwn } from '#offline/browserDb.ts';
import { fixClientRef, fixedClientRef, idleClientRef, newClientRef } from '#offline/clientRefs.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { type HeldBill, type HeldBillFields, heldBillsApi } from '#pos/cart/heldBills.ts';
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
const saleRefOf = ({ id, saleRef }: HeldBill) => saleRef ?? `off_bill_${id}`;

const readNotes = () => fixedClientRef<BillNotes>(PENDING_REF_KEY);

/** The id of the bill that is in the cart, if any. */
export const billInCart = () => readNotes()?.billId;

/** Notes that the tab's cart is this bill now. */
export function takeUpBill(bill: HeldBill): void {
  fixClientRef(PENDING_REF_KEY, saleRefOf(bill), { billId: bill.id });
}

const CHECK_WITHIN_MS = 3000;

/**
 * Fails when another till has paid or changed the bill that is in this cart; the cart then stands for
 * itself. Without an answer the work goes on: the bill's own reference still sells it only once.
 */
export async function checkBillInCart(): Promise<void> {
  const notes = readNotes();
  if (!notes?.billId || isBackendSilent()) return;
  const late = new Promise<undefined>((resolve) => setTimeout(resolve, CHECK_WITHIN_MS));
  const bills = await Promise.race([heldBillsApi.list().catch(() => undefined), late]);
  const isThere = bills?.some(({ id }) => id === notes.billId);
  // Its successor may be our own, saved without an answer.
  const isChanged = !notes.isSaving && bills?.some(({ replaces }) => replaces === notes.billId);
  if (!bills || (isThere && !isChanged)) return;
  writeTabRecord(PENDING_REF_KEY);
  throw new Error('Bill ini sudah dibayar atau diubah di kasir lain. Periksa dulu sebelum menerima uang.');
}

/**
 * Saves the tab's cart as a bill. When no answer comes it may have been saved: paid at once or saved
 * again, the cart keeps the reference, and counts once.
 */
export async function saveBill(bill: HeldBillFields): Promise<void> {
  await checkBillInCart();
  const before = readNotes();
  const billId = before?.billId;
  // Paid once without a clear answer, it may be sold already.
  const saleRef = idleClientRef(PENDING_REF_KEY) ?? newClientRef();
  fixClientRef(PENDING_REF_KEY, saleRef, { billId, isSaving: true });
  try {
    await heldBillsApi.create({ ...bill, saleRef, replaces: billId });
  } catch (failure) {
    // Refused at once, it was not saved: the cart is what it was.
    if (isRefusal(failure) && !before?.isSaving) writeTabRecord(PENDING_REF_KEY, before);
    throw failure;
  }
  if (billId) setFinished([billId], true);
  writeTabRecord(PENDING_REF_KEY);
}

const FINISHED_KEY = 'pos_finished_bills';
const REMEMBERED_MS = 14 * 24 * 60 * 60_000;

/** Ids and sale references of bills that are over, with the time. */
const readFinished = () => readStoredJson<Record<string, number>>(FINISHED_KEY) ?? {};

function setFinished(keys: string[], isFinished: boolean) {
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

/** Whether another took the bill's place: it was changed, or saved twice since an answer was lost. */
function isOutdated(bill: HeldBill, all: HeldBill[]): boolean {
  const age = ({ createdAt, id }: HeldBill) => `${createdAt} ${id}`;
  return all.some(
    (other) =>
      other.replaces === bill.id ||
      (bill.saleRef && other.saleRef === bill.saleRef && age(other) > age(bill)),
  );
}

/** The bills that wait to be paid. Those that are over are deleted, at each reading until it works. */
export async function readBills(): Promise<HeldBill[]> {
  const bills = await heldBillsApi.list();
  const finished = readFinished();
  const isOver = (bill: HeldBill) =>
    finished[bill.id] !== undefined || finished[saleRefOf(bill)] !== undefined || isOutdated(bill, bills);
  const over = bills.filter(isOver);
  if (over.length > 0) void deleteBills(over);
  return bills.filter((bill) => !over.includes(bill));
}

const AGAIN_AFTER_MS = 30_000;
let again: ReturnType<typeof setTimeout> | undefined;

async function deleteBills(bills: HeldBill[]) {
  // Until its sale is recorded, the backend keeps the bill.
  const unsent = new Set((await outboxOwn()).map(({ id }) => id));
  const removals = bills.map((bill) =>
    unsent.has(saleRefOf(bill)) ? Promise.reject() : heldBillsApi.remove(bill.id),
  );
  const outcomes = await Promise.allSettled(removals);
  clearTimeout(again);
  if (outcomes.some(({ status }) => status === 'rejected'))
    again = setTimeout(() => void readBills().catch(() => {}), AGAIN_AFTER_MS);
}
