import { toNumber } from '#core/money.ts';
import type { KasAccount } from '#finance/kas.ts';
import type { KasTransaction } from '#finance/kasTransactions.ts';
import { type OrderRecord, paymentLabel } from '#sales/orders.ts';
import type { Shift } from '#staff/shifts.ts';

/** What a drawer holds at the end of a shift, by the books. Amounts are rupiah. */
export interface Drawer {
  opening: number;
  /** Cash that came in with the shift's own sales; of a sale on credit, what was paid at once. */
  cashSales: number;
  /** Cash that came or went beside them: a debt that was paid, ice for the drinks, money brought to the bank. */
  otherIn: number;
  otherOut: number;
  expected: number;
}

type Movement = Pick<
  KasTransaction,
  'kasId' | 'type' | 'category' | 'amount' | 'reference' | 'date' | 'createdAt'
>;

const SALE_CATEGORIES = ['penjualan', 'void_penjualan', 'refund_penjualan'];

type Sale = Pick<OrderRecord, 'id' | 'payment' | 'kasAccount' | 'outletId'>;

/**
 * Whether a sale's money goes through this shift's drawer. A sale on credit may have had a part paid in cash,
 * and a courier brings what was paid at the door.
 */
export const isPaidInto = ({ outletId }: Pick<Shift, 'outletId'>, sale: Sale) =>
  ['tunai', 'kredit', 'cod'].includes(paymentLabel(sale).key) && (sale.outletId ?? outletId) === outletId;

/** A sale that was sent later tells when it was paid; an entry made by hand has only a day. */
const timeOf = ({ date, createdAt }: Movement) => Date.parse(date.length > 10 ? date : createdAt);

/** What came into the tills and left them since the shift began. */
export function tillMovements<One extends Movement>(
  movements: One[],
  accounts: Pick<KasAccount, 'id' | 'type'>[],
  since: string,
): One[] {
  const tills = new Set(accounts.filter(({ type }) => type === 'tunai').map(({ id }) => id));
  return movements.filter((one) => tills.has(one.kasId) && timeOf(one) >= Date.parse(since));
}

/**
 * `sales` are those made since the shift began. The till's account also holds what went through no drawer of
 * this shift: sales by QRIS while that has no account of its own, and those of another outlet.
 */
export function drawerOf(
  shift: Pick<Shift, 'openingCash' | 'outletId'>,
  movements: Movement[],
  sales: Sale[],
): Drawer {
  const inDrawer = new Map(sales.map((sale) => [sale.id, isPaidInto(shift, sale)]));
  const opening = toNumber(shift.openingCash);
  let [cashSales, otherIn, otherOut] = [0, 0, 0];
  for (const { type, category, amount, reference } of movements) {
    const ownSale = inDrawer.get(reference ?? '');
    if (ownSale === false) continue;
    if (ownSale && SALE_CATEGORIES.includes(category ?? '')) cashSales += type === 'masuk' ? amount : -amount;
    else if (type === 'masuk') otherIn += amount;
    else otherOut += amount;
  }
  return { opening, cashSales, otherIn, otherOut, expected: opening + cashSales + otherIn - otherOut };
}
