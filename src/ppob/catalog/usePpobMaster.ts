import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { PPOB_CATALOG_KEY, ppobCatalogApi } from '#ppob/catalog/ppobCatalog.ts';

export const PPOB_CATEGORIES_KEY = ['ppob-categories'];
const OPERATORS_KEY = ['ppob-operators'];
const SUB_OPERATORS_KEY = ['ppob-sub-operators'];
/** What a change to the groups changes beside the first of them. */
export const ALSO_GROUPS = [OPERATORS_KEY, SUB_OPERATORS_KEY, PPOB_CATALOG_KEY];

const NONE: never[] = [];

function groupBy<Row>(rows: Row[], keyOf: (row: Row) => string): Map<string, Row[]> {
  const groups = new Map<string, Row[]>();
  for (const row of rows) {
    const group = groups.get(keyOf(row));
    if (group) group.push(row);
    else groups.set(keyOf(row), [row]);
  }
  return groups;
}

/** The three levels under which the catalogue files its products. */
export function usePpobMaster() {
  const categoryQuery = useQuery({
    queryKey: PPOB_CATEGORIES_KEY,
    queryFn: () => ppobCatalogApi.categories.list(),
  });
  const operatorQuery = useQuery({
    queryKey: OPERATORS_KEY,
    queryFn: () => ppobCatalogApi.operators.list(),
  });
  const subOperatorQuery = useQuery({
    queryKey: SUB_OPERATORS_KEY,
    queryFn: () => ppobCatalogApi.subOperators.list(),
  });
  const categories = categoryQuery.data ?? NONE;
  const operators = operatorQuery.data ?? NONE;
  const subOperators = subOperatorQuery.data ?? NONE;
  const operatorsByCategory = useMemo(() => groupBy(operators, (row) => row.categoryId), [operators]);
  const subOperatorsByOperator = useMemo(
    () => groupBy(subOperators, (row) => row.operatorId),
    [subOperators],
  );
  return {
    queries: [categoryQuery, operatorQuery, subOperatorQuery],
    categories,
    operators,
    subOperators,
    operatorsByCategory,
    subOperatorsByOperator,
  };
}
