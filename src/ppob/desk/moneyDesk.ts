import { apiFetch, apiRemove, apiSend, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { PlatformBankAccount, ServiceCreditTopup } from '#ppob/serviceCredit.ts';

// What the operators decide about the stores' tokens. Each decision counts once, whatever the network does.

/** A sale of which nobody knows yet whether the buyer got the product. */
export interface PpobTransaction {
  id: string;
  productName?: string | null;
  /** The buyer's phone or meter. */
  destination: string;
  storeId: string;
  storeName?: string | null;
  /** The tokens that the store paid for it. */
  sellPrice: number;
  /** Those tokens wait for the outcome. */
  held: boolean;
  message?: string | null;
  usedProviderSlug?: string | null;
  createdAt: string;
}

export interface PpobHeldList {
  count: number;
  heldAmount: number;
  transactions: PpobTransaction[];
}

export type HeldOutcome = 'success' | 'failed';

export const HELD_KEY = ['ppob-held'];

export const heldSalesApi = {
  /** Those older than so many minutes; 0 for all. */
  list: (minutes: number) => apiFetch<PpobHeldList>(`/ppob/transactions/stuck${qs({ minutes })}`),
  resolve: (id: string, outcome: HeldOutcome, note: string) =>
    sendOnce('POST', `${recordPath('/ppob/transactions', id)}/resolve`, { outcome, note }),
};

/** How long something waits already: "12 menit", "5 jam", "2 hari". */
export function formatHeldAge(createdAt: string, now = Date.now()): string {
  const minutes = Math.max(0, Math.round((now - Date.parse(createdAt)) / 60_000));
  if (minutes < 60) return `${minutes} menit`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours} jam` : `${Math.floor(hours / 24)} hari`;
}

/** An account of the platform that stores transfer to; only an active one is offered to them. */
export interface DeskBankAccount extends PlatformBankAccount {
  isActive: boolean;
}

export type BankAccountInput = Omit<PlatformBankAccount, 'id'>;

/** With the store that asks for the tokens. */
export interface ManualTopup extends ServiceCreditTopup {
  storeName: string;
  createdAt: string;
}

export const BANK_ACCOUNTS_KEY = ['platform-bank-accounts'];
export const MANUAL_TOPUPS_KEY = ['platform-manual-topups'];

const BANKS = '/platform/bank-accounts';
const TOPUPS = '/platform/manual-topups';

/** Takes only what changes. */
const updateBank = (id: string, change: Partial<Omit<DeskBankAccount, 'id'>>) =>
  apiSend('PATCH', recordPath(BANKS, id), change);

export const platformManualTopupApi = {
  listBanks: () => apiFetch<DeskBankAccount[]>(BANKS),
  createBank: (account: BankAccountInput) =>
    sendOnce<DeskBankAccount>('POST', BANKS, account, BANKS, ({ id }) => updateBank(id, account)),
  updateBank,
  deleteBank: (id: string) => apiRemove(recordPath(BANKS, id)),
  list: (status = 'pending') => apiFetch<ManualTopup[]>(TOPUPS + qs({ status })),
  confirm: (id: string) => sendOnce('POST', `${recordPath(TOPUPS, id)}/confirm`, {}),
  reject: (id: string, reason: string) => sendOnce('POST', `${recordPath(TOPUPS, id)}/reject`, { reason }),
};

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

/** A change of what the supplier takes, and of what stores pay since then. */
export interface PpobPriceLogEntry {
  id: string;
  createdAt: string;
  name: string;
  supplierSku: string;
  buyBefore: number;
  buyAfter: number;
  sellBefore: number;
  sellAfter: number;
}

export const PRICE_LOG_KEY = ['ppob-price-log'];

export const listPriceChanges = (search: string) =>
  apiFetch<PpobPriceLogEntry[]>(
    `/ppob/providers/maxtop/price-log${qs({ search: search.trim(), limit: 300 })}`,
  );
