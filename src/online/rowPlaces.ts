export interface RowPlace {
  id: string;
  order: number;
}

/**
 * The places of all rows once the one at `from` has changed places with its neighbour at `to`. Two with the
 * same place could never pass each other: then all are numbered afresh.
 */
export function placesAfterMove(rows: readonly Partial<RowPlace>[], from: number, to: number): RowPlace[] {
  const known = rows.map(({ order }, at) => order ?? at + 1);
  const places = known[from] === known[to] ? rows.map((_, at) => at + 1) : known;
  const moved = places.with(from, places[to]!).with(to, places[from]!);
  return rows.map(({ id }, at) => ({ id: id!, order: moved[at]! }));
}
