import { useState } from 'react';
import { useKas } from '#finance/useKas.ts';
import { useReadBefore } from '#ui/forms/useOutstandingWrite.ts';

/** The id of the account that was picked, and how to pick another. */
export type PickedAccount = readonly [string, (id: string) => void];

/**
 * The account that a payment goes through: the shop's default one until another is picked. While the payment is
 * out, it stays as it was. `amount` is what leaves the account: nothing, where money comes in. `kept` is the pick
 * of a form that holds it with its other entries.
 */
export function usePayingAccount(amount: number, isOut = false, kept?: PickedAccount) {
  const kas = useKas();
  const accounts = useReadBefore(isOut, kas.accounts).filter(({ status }) => status === 'active');
  const own = useState('');
  const [picked, pick] = kept ?? own;
  // The picked account may have been switched off since.
  const account =
    accounts.find(({ id }) => id === picked) ?? accounts.find(({ isDefault }) => isDefault) ?? accounts[0];
  return {
    accounts,
    account,
    pick,
    isShort: account !== undefined && amount > 0 && account.balance < amount,
    amount,
    /** Known only once the accounts have been read. */
    hasNone: accounts.length === 0 && !kas.isLoading && !kas.isError,
    hasFailed: accounts.length === 0 && kas.isError,
  };
}

export type PayingAccount = ReturnType<typeof usePayingAccount>;
