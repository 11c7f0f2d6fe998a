import { readStoredJson, writeStored } from '#core/storage.ts';
import { outboxOwn } from '#offline/browserDb.ts';
import { type FinishedOrder, unitsIn } from '#offline/sales/finishedOrder.ts';
import type { HeldBill } from '#pos/cart/heldBills.ts';
import { billRef, saleRefOf } from '#pos/cart/saleRef.ts';

const FINISHED_KEY = 'pos_finished_bills';
const REMEMBERED_MS = 14 * 24 * 60 * 60_000;

interface Finished {
  at: number;
  /** How much of its goods was sold. */
  units: number;
}

/** Bills that are over, by id and by sale reference. */
const readFinished = () => readStoredJson<Record<string, Finished>>(FINISHED_KEY) ?? {};

export function setFinished(keys: string[], isFinished: boolean, units = 0) {
  if (keys.length === 0) return;
  const at = Date.now();
  const others = Object.entries(readFinished()).filter(
    ([key, before]) => !keys.includes(key) && at - before.at < REMEMBERED_MS,
  );
  const added = isFinished ? keys.map((key) => [key, { at, units }]) : [];
  writeStored(FINISHED_KEY, JSON.stringify(Object.fromEntries([...others, ...added])));
}

/** Tells which bills are over here. One that has got longer at another till since is still to be paid. */
export async function finishedBills(): Promise<(bill: HeldBill) => boolean> {
  const finished = readFinished();
  // A page that closed as it wrote a sale down had no time to note it.
  const unsent = new Map((await outboxOwn()).map(({ id, body }) => [id, unitsIn(body.items)]));
  return (bill) => {
    const ref = saleRefOf(bill);
    const sold = finished[ref]?.units ?? unsent.get(ref);
    return finished[bill.id] !== undefined || (sold !== undefined && unitsIn(bill.items) <= sold);
  };
}

/** What tells that the bill in the cart is over: noted when it is sold, and taken back after a refusal. */
export function billToFinish(sold: FinishedOrder): (isSold: boolean) => void {
  const bill = billRef();
  const keys = bill ? [bill.clientRef, ...(bill.billId ? [bill.billId] : [])] : [];
  return (isSold) => setFinished(keys, isSold, unitsIn(sold.items));
}
