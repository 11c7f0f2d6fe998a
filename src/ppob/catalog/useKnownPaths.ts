import { useMemo } from 'react';
import { type Grouped, knownPaths, type Master } from '#ppob/catalog/catalogRows.ts';

/**
 * The group paths to choose from. They stay the same list while they name the same groups: a saved cell then
 * draws its own row and no other.
 */
export function useKnownPaths({ categories, operators, subOperators }: Master, rows: Grouped[]): string[] {
  const text = useMemo(
    () => knownPaths({ categories, operators, subOperators }, rows).join('\n'),
    [categories, operators, subOperators, rows],
  );
  return useMemo(() => text.split('\n'), [text]);
}
