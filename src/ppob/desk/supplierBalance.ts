import { apiFetch } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** How the platform's deposit at the supplier stands against the tokens that stores may spend. */
export interface SupplierBalanceSummary {
  /** Null until it was read once. */
  balance: number | null;
  checkedAt: string | null;
  circulating: number;
  storesWithCredit: number;
  /** What the deposit has beyond those tokens, or lacks. */
  coverage: number | null;
  covered?: boolean;
  low: boolean;
  threshold: number;
  inProcess: number | null;
  spent7d: number;
  avgPerDay7d: number;
  daysLeft: number | null;
  usedToday: number | null;
  lastTopUpAmount: number | null;
  lastTopUpAt: string | null;
}

export interface SupplierBalanceEntry {
  id: string;
  createdAt: string;
  balance: number;
  delta: number;
  inProcess: number | null;
  usedToday: number | null;
  source: string;
  note?: string | null;
}

export const SUPPLIER_BALANCE_KEY = ['ppob-supplier-balance'];

const BALANCE = '/ppob/supplier-balance';

export const supplierBalanceApi = {
  summary: () => apiFetch<SupplierBalanceSummary>(`${BALANCE}/summary`),
  history: () => apiFetch<SupplierBalanceEntry[]>(`${BALANCE}?limit=300`),
  /** Reads the balance at the supplier; with a note it is recorded as a top-up of the deposit. */
  check: (topup?: { note: string }) =>
    sendOnce<{ skipped?: boolean; reason?: string } | null>(
      'POST',
      `${BALANCE}/check`,
      topup ? { ...topup, deposit: true } : {},
    ),
};
