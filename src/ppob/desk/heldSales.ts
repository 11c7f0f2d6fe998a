import { apiFetch, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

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
  /** These tokens are held back until the outcome is known. */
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
