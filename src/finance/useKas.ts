import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { ApiError } from '#core/api.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  KAS_KEY,
  KAS_TRANSACTIONS_KEY,
  type KasAccount,
  type KasInput,
  kasApi,
  kasSaveErrorMessage,
} from '#finance/kas.ts';
import { kasQuery } from '#finance/kasQuery.ts';
import { kasTransactionsApi } from '#finance/kasTransactions.ts';
import { onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites, useWrite } from '#ui/forms/useRecordWrites.ts';

const TEXTS = {
  id: {
    gagalSimpanAkun: 'Akun kas gagal disimpan. Periksa isian lalu coba lagi.',
    akunDitambahkan: 'Akun kas ditambahkan',
    akunDiperbarui: 'Akun kas diperbarui',
    akunDihapus: 'Akun kas dihapus',
    transferBerhasil: 'Transfer berhasil',
  },
  en: {
    gagalSimpanAkun: 'Could not save the cash account. Check the form and try again.',
    akunDitambahkan: 'Cash account added',
    akunDiperbarui: 'Cash account updated',
    akunDihapus: 'Cash account deleted',
    transferBerhasil: 'Transfer successful',
  },
} satisfies TextDictionary;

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

/** Adds, changes and removes accounts, and moves money between them. */
export function useKasWrites() {
  const t = useT(TEXTS);
  async function inWords<T>(write: Promise<T>): Promise<T> {
    try {
      return await write;
    } catch (failure) {
      if (!(failure instanceof ApiError)) throw failure;
      throw new Error(kasSaveErrorMessage(failure, t('gagalSimpanAkun')));
    }
  }
  const writes = useRecordWrites({
    key: KAS_KEY,
    create: (account: KasInput) => inWords(kasApi.create(account)),
    update: (id, body) => inWords(kasApi.update(id, body)),
    whole: onLatest(kasApi.get),
    // With an account go its movements.
    remove: kasApi.remove,
    alsoChanges: [KAS_TRANSACTIONS_KEY],
    done: { created: t('akunDitambahkan'), updated: t('akunDiperbarui'), removed: t('akunDihapus') },
  });
  const transfer = useWrite(kasTransactionsApi.transfer, KAS_KEY, {
    done: t('transferBerhasil'),
    alsoChanges: [KAS_TRANSACTIONS_KEY],
  });
  return { ...writes, transfer };
}
