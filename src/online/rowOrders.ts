export interface RowOrder {
  id: string;
  order: number;
}

/** The places of all rows once the one at `from` has changed places with its neighbour at `to`. */
export function ordersAfterMove(rows: readonly Partial<RowOrder>[], from: number, to: number): RowOrder[] {
  const orders = rows.map(({ order }, at) => order ?? at + 1);
  const moved = orders.with(from, orders[to]!).with(to, orders[from]!);
  return rows.map(({ id }, at) => ({ id: id!, order: moved[at]! }));
}
