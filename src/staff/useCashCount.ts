import { useState } from 'react';

/** Rupiah notes and coins, largest first. */
export const CASH_DENOMINATIONS = [100_000, 50_000, 20_000, 10_000, 5000, 2000, 1000, 500, 200, 100];

/** Whether the amount is typed as one number, or counted note by note. */
export type CashInputMode = 'langsung' | 'denominasi';

/** The cash in a drawer, as one number or by its notes. Both entries last when the mode changes. */
export function useCashCount(typedAmount: number) {
  const [inputMode, setInputMode] = useState<CashInputMode>('langsung');
  const [denominations, setDenominations] = useState<Record<number, number>>(() =>
    Object.fromEntries(CASH_DENOMINATIONS.map((value) => [value, 0])),
  );
  const total = CASH_DENOMINATIONS.reduce((sum, value) => sum + value * (denominations[value] ?? 0), 0);
  return {
    inputMode,
    setInputMode,
    denominations,
    updateDenomination: (value: number, count: number) =>
      setDenominations((counts) => ({ ...counts, [value]: count })),
    totalFromDenominations: total,
    effectiveCash: inputMode === 'denominasi' ? total : typedAmount,
  };
}
