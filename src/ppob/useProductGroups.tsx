import { useMemo } from 'react';
import { GroupChips } from '#ppob/GroupChips.tsx';
import { type GroupLevel, groupChoices, withoutLowerGroups } from '#ppob/productGroups.ts';
import type { ListFilter } from '#ui/listTypes.ts';
import type { PagedListState } from '#ui/usePagedList.ts';

/** Narrows a list of digital products group by group: by chips above it, and in the phone's filters. */
export function useProductGroups<Row>(
  rows: Row[],
  levels: GroupLevel<Row>[],
  list: PagedListState<Row, string>,
) {
  const choices = useMemo(() => groupChoices(levels, rows, list.filters), [levels, rows, list.filters]);
  const groups = levels
    .map((level, index) => ({ ...level, names: choices[index]! }))
    .filter(({ names }) => names.length > 0);
  const setFilters: typeof list.setFilters = (changed) =>
    list.setFilters(withoutLowerGroups(levels, changed as Record<string, string>));

  return {
    list: { ...list, setFilters },
    filters: groups.map(
      ({ key, label, names }): ListFilter => ({
        key,
        label,
        apart: true,
        options: [{ value: '', label: 'Semua' }, ...names.map((name) => ({ value: name, label: name }))],
      }),
    ),
    chips: <GroupChips groups={groups} chosen={list.filters} onChoose={setFilters} />,
  };
}
