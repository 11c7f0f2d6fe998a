import { readStoredJson, writeStored } from '#core/storage.ts';
import { billRef } from '#pos/cart/saleRef.ts';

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
  const bill = billRef();
  const keys = bill ? [bill.clientRef, ...(bill.billId ? [bill.billId] : [])] : [];
  return (isSold) => setFinished(keys, isSold);
}
