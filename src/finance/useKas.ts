import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { formatRupiahTight } from '#core/format.ts';
import type { KasAccount } from '#finance/kas.ts';
import { kasQuery } from '#finance/kasQuery.ts';

const NO_ACCOUNTS: KasAccount[] = [];

/** What the accounts hold together, inactive ones included. */
function kasStats(accounts: KasAccount[]) {
  const stats = { total: 0, tunai: 0, bank: 0, ewallet: 0 };
  for (const { type, balance } of accounts) {
    stats.total += balance;
    stats[type] += balance;
  }
  return stats;
}

/** The store's accounts, with the names that movements and debts show. */
export function useKas() {
  const { data: accounts = NO_ACCOUNTS, ...query } = useQuery(kasQuery);
  return useMemo(
    () => ({
      accounts,
      stats: kasStats(accounts),
      /** For a select that also says what each account holds. */
      options: accounts.map(({ id, name, balance }) => ({
        id,
        name: `${name} (${formatRupiahTight(balance)})`,
      })),
      /** The id itself for an account that is gone. */
      getKasName: (id: string) => accounts.find((account) => account.id === id)?.name ?? id,
      isLoading: query.isLoading,
      isError: query.isError,
      error: query.error,
      refetch: query.refetch,
    }),
    [accounts, query.isLoading, query.isError, query.error, query.refetch],
  );
}
