/** A level under which digital products are filed, such as their operator. */
export interface GroupLevel<Row> {
  /** The filter that narrows the list to one group of it. */
  key: string;
  label: string;
  /** The group that a row belongs to; empty when it belongs to none. */
  nameOf: (row: Row) => string;
  /** All that there can be, where they have an order of their own. */
  names?: string[];
}

type Chosen = Readonly<Record<string, string>>;

/** What has no group of its own stands here. */
export const UNGROUPED = 'Lainnya';

export const isInGroups = <Row>(levels: GroupLevel<Row>[], row: Row, chosen: Chosen): boolean =>
  levels.every(({ key, nameOf }) => !chosen[key] || nameOf(row) === chosen[key]);

/** The groups to choose from at each level: those of the rows that the levels above leave. */
export function groupChoices<Row>(levels: GroupLevel<Row>[], rows: Row[], chosen: Chosen): string[][] {
  let left = rows;
  return levels.map(({ key, nameOf, names = [...new Set(left.map(nameOf))].filter(Boolean).sort() }) => {
    if (chosen[key]) left = left.filter((row) => nameOf(row) === chosen[key]);
    return names;
  });
}

/** Choosing a group clears what was chosen on the levels below it. */
export function withoutLowerGroups<Row>(levels: GroupLevel<Row>[], changed: Chosen): Record<string, string> {
  const first = levels.findIndex(({ key }) => key in changed);
  if (first < 0) return changed;
  return { ...Object.fromEntries(levels.slice(first + 1).map(({ key }) => [key, ''])), ...changed };
}
