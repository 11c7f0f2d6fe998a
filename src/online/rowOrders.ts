export interface RowOrder {
  id: string;
  order: number;
}

/**
 * The places of all rows once the one at `from` has changed places with its neighbour at `to`. Two with the
 * same place could never pass each other: then all are numbered afresh.
 */
export function ordersAfterMove(rows: readonly Partial<RowOrder>[], from: number, to: number): RowOrder[] {
  const known = rows.map(({ order }, at) => order ?? at + 1);
  const orders = known[from] === known[to] ? rows.map((_, at) => at + 1) : known;
  const moved = orders.with(from, orders[to]!).with(to, orders[from]!);
  return rows.map(({ id }, at) => ({ id: id!, order: moved[at]! }));
}
