import { toNumber } from '#core/money.ts';
import type { KasAccount } from '#finance/kas.ts';
import type { KasTransaction } from '#finance/kasTransactions.ts';
import type { Shift } from '#staff/shifts.ts';

/** What a drawer holds at the end of a shift, by the books. Amounts are rupiah. */
export interface Drawer {
  opening: number;
  cashSales: number;
  /** Cash that came or went beside the cash sales: a down payment, ice for the drinks, money brought to the bank. */
  otherIn: number;
  otherOut: number;
  expected: number;
}

/** Movements that belong to a sale. */
const SALE_CATEGORIES = ['penjualan', 'void_penjualan', 'refund_penjualan'];

export const belongsToSale = ({ category }: Pick<KasTransaction, 'category'>) =>
  SALE_CATEGORIES.includes(category ?? '');

/** What came into the tills and left them since the shift began. */
export function tillMovements<Movement extends Pick<KasTransaction, 'kasId' | 'createdAt'>>(
  movements: Movement[],
  accounts: Pick<KasAccount, 'id' | 'type'>[],
  since: string,
): Movement[] {
  const tills = new Set(accounts.filter(({ type }) => type === 'tunai').map(({ id }) => id));
  return movements.filter(
    ({ kasId, createdAt }) => tills.has(kasId) && Date.parse(createdAt) >= Date.parse(since),
  );
}

/**
 * `cashSales` is what the shift's own cash sales came to; their movements say the same once more. Other
 * sales have only movements: those on credit with a down payment, and earlier ones taken back now.
 */
export function drawerOf(
  shift: Pick<Shift, 'openingCash'>,
  cashSales: number,
  movements: Pick<KasTransaction, 'type' | 'category' | 'amount' | 'reference'>[],
  otherSales: ReadonlySet<string>,
): Drawer {
  const others = movements.filter((one) => !belongsToSale(one) || otherSales.has(one.reference ?? ''));
  const sum = (type: KasTransaction['type']) =>
    others.reduce((total, one) => total + (one.type === type ? one.amount : 0), 0);
  const opening = toNumber(shift.openingCash);
  const [otherIn, otherOut] = [sum('masuk'), sum('keluar')];
  return { opening, cashSales, otherIn, otherOut, expected: opening + cashSales + otherIn - otherOut };
}
