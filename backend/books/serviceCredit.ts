import { Refusal } from '../call.ts';
import type { Database, Fields, Row } from '../database.ts';

/** A store's prepaid tokens, of which one is worth one rupiah. */
export function moveCredit(
  db: Database,
  storeId: string,
  entry: { type: 'in' | 'out'; category: string; amount: number; note: string },
): void {
  const store = db.table('stores').need(storeId, 'Toko');
  const credit = (store.credit ?? 0) + (entry.type === 'in' ? entry.amount : -entry.amount);
  if (credit < 0) throw new Refusal(400, 'Saldo token tidak cukup. Isi token dulu.', 'TOKEN_LOW');
  db.table('stores').update(storeId, { credit });
  db.table('creditEntries', storeId).insert({ ...entry, status: 'done' });
}

/**
 * Brings purchases of tokens up to date, whether or not their dialog is still open. Nobody pays here: one through
 * the gateway counts as paid after a few seconds. A transfer without a proof is over after a day.
 */
export function settleTopups(db: Database, storeId?: string): void {
  const topups = db.table('topups');
  const isOpen = (topup: Row) =>
    topup.status === 'pending' && (storeId === undefined || topup.storeId === storeId);
  for (const { id, amount, payment, paymentData, proofUrl, createdAt, ...topup } of topups.where(isOpen)) {
    if (payment && Date.now() - Date.parse(createdAt) > 10_000) {
      const note = `Isi token ${payment.channel.toUpperCase()}`;
      moveCredit(db, topup.storeId, { type: 'in', category: 'topup', amount, note });
      topups.update(id, { status: 'done' });
    }
    if (paymentData && !proofUrl && Date.parse(paymentData.expiresAt) < Date.now())
      topups.update(id, { status: 'failed', note: 'Kedaluwarsa: tidak ada bukti' });
  }
}

/**
 * What moved a store's tokens, newest first, with the purchases that have not: they wait for their payment, or
 * never got it.
 */
export function creditHistory(db: Database, storeId: string): Fields[] {
  const unpaid = db
    .table('topups')
    .where((topup) => topup.storeId === storeId && topup.status !== 'done')
    .map(({ id, amount, status, note, createdAt }) => {
      return { id, category: 'topup', type: 'in', amount, status, note, createdAt };
    });
  return [...db.table('creditEntries', storeId).all().toReversed(), ...unpaid].toSorted((one, other) =>
    other.createdAt.localeCompare(one.createdAt),
  );
}
