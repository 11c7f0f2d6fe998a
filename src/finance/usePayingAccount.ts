import { useState } from 'react';
import { useKas } from '#finance/useKas.ts';
import { useReadBefore } from '#ui/forms/useOutstandingWrite.ts';

/** As `bind` gives it, for the id of the account that was picked. */
interface PickedAccount {
  value: string;
  onChange: (id: string) => void;
}

/**
 * The account that a payment goes through: the shop's default one until another is picked. While the payment is
 * out, it stays as it was. `amount` is what leaves the account: nothing, where money comes in. `field` is
 * for a form that keeps the pick with its other entries.
 */
export function usePayingAccount(amount: number, isOut = false, field?: PickedAccount) {
  const kas = useKas();
  const accounts = useReadBefore(isOut, kas.accounts).filter(({ status }) => status === 'active');
  const [own, setOwn] = useState('');
  const { value: picked, onChange: pick } = field ?? { value: own, onChange: setOwn };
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
