import { useQuery } from '@tanstack/react-query';
import { type StatementMonth, statementsApi } from '#reports/statements/statements.ts';

export const STATEMENT_TABS = ['pajak', 'laba-rugi', 'neraca', 'arus-kas'] as const;
export type StatementTab = (typeof STATEMENT_TABS)[number];

const STALE_AFTER_MS = 60_000;

/** The four statements, of which only the shown one is read. */
export function useFinancialStatement(tab: StatementTab, period: StatementMonth) {
  const { month, year } = period;
  const only = (shown: StatementTab) => ({
    staleTime: STALE_AFTER_MS,
    enabled: year !== '' && tab === shown,
  });
  return {
    tax: useQuery({
      queryKey: ['fin-tax', month, year],
      queryFn: () => statementsApi.tax(period),
      ...only('pajak'),
    }),
    profitLoss: useQuery({
      queryKey: ['fin-profit-loss', month, year],
      queryFn: () => statementsApi.profitLoss(period),
      ...only('laba-rugi'),
    }),
    balanceSheet: useQuery({
      queryKey: ['fin-balance-sheet'],
      queryFn: statementsApi.balanceSheet,
      ...only('neraca'),
    }),
    cashFlow: useQuery({
      queryKey: ['fin-cash-flow', month, year],
      queryFn: () => statementsApi.cashFlow(period),
      ...only('arus-kas'),
    }),
  };
}
