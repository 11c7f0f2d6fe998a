import { apiFetch, qs } from '#core/api.ts';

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
