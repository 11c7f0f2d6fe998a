import { sumOf } from './areas/finance.ts';
import { between, localDate } from './books.ts';
import type { Call } from './call.ts';
import type { Fields, Row } from './database.ts';

// What reports and statements are worked out from.

const METHODS: Record<string, string> = { cash: 'tunai', tunai: 'tunai', qris: 'qris', credit: 'kredit' };

/** Sales that count as revenue; refunded ones only where the refund is shown beside them. */
export function salesOf(call: Call, startDate?: string, endDate?: string, refunded = false): Row[] {
  const counted = ['completed', 'selesai', ...(refunded ? ['refunded'] : [])];
  return call
    .table('orders')
    .all()
    .filter((order) => counted.includes(order.status) && between(order.createdAt, startDate, endDate));
}

export function asked(call: Call, read: typeof salesOf): Row[] {
  return read(call, call.query.startDate, call.query.endDate);
}

export function linesOf(call: Call, sales: Row[]): Fields[] {
  return sales.flatMap((sale) =>
    sale.items.map((item: Fields) => {
      const product = call.table('products').get(item.productId);
      const category = product && call.table('categories').get(product.categoryId);
      return {
        ...item,
        returned: sale.status === 'refunded' ? item.qty : 0,
        category: category?.name ?? 'Lainnya',
      };
    }),
  );
}

export function methodOf(sale: Row): string {
  return METHODS[sale.payment] ?? 'transfer';
}

/** Rows by day, or by hour when the query asks for it, in order. */
export function byTime(call: Call, rows: Row[], field: string): [string, Row[]][] {
  const hourly = call.query.granularity === 'hour';
  const key = (row: Row) =>
    hourly ? `${String(new Date(row[field]).getHours()).padStart(2, '0')}:00` : localDate(row[field]);
  return [...group(rows, key)].sort(([a], [b]) => (a < b ? -1 : 1));
}

export function group<Item extends Fields>(rows: Item[], key: (row: Item) => string): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const row of rows) {
    const own = groups.get(key(row));
    if (own) own.push(row);
    else groups.set(key(row), [row]);
  }
  return groups;
}

export function ranked(groups: Map<string, Fields[]>, field: string): [string, number][] {
  return [...groups]
    .map(([key, rows]): [string, number] => [key, sumOf(rows, field)])
    .sort(([, a], [, b]) => b - a);
}

export function only(moves: Row[], type: string): Row[] {
  return moves.filter((move) => move.type === type);
}

export function net(moves: Row[]): number {
  return sumOf(only(moves, 'masuk'), 'amount') - sumOf(only(moves, 'keluar'), 'amount');
}
