/** A code that every buyer of the marketplace can use. The marketplace pays for it, not the seller. */
export interface MarketplaceVoucher {
  id: string;
  /** In capitals; it stays as it was made. */
  code: string;
  title: string;
  kind: MartVoucherKind;
  /** Rupiah. */
  potongan: number;
  /** Rupiah; 0 for none. */
  minBelanja: number;
  /** Null for no limit, also of one buyer's uses. */
  quota: number | null;
  perCustomerLimit: number | null;
  /** Its last instant; null for no end. */
  expiry: string | null;
  isActive: boolean;
  usedCount: number;
}

export const MART_VOUCHER_KINDS = ['diskon', 'cashback', 'ongkir'] as const;
export type MartVoucherKind = (typeof MART_VOUCHER_KINDS)[number];

export type MarketplaceVoucherInput = Omit<MarketplaceVoucher, 'id' | 'usedCount'>;

export const MART_VOUCHERS_KEY = ['mart-vouchers'];

export type MarketplaceVoucherState = 'aktif' | 'off' | 'exp' | 'habis';

/** `isOverAt` tells whether it has ended at the instant of its end itself, or just after. */
export function marketplaceVoucherState(
  { isActive, expiry, quota, usedCount }: MarketplaceVoucher,
  now = Date.now(),
  isOverAt = false,
): MarketplaceVoucherState {
  if (!isActive) return 'off';
  const end = expiry ? Date.parse(expiry) : Number.POSITIVE_INFINITY;
  if (end < now || (isOverAt && end === now)) return 'exp';
  return quota !== null && usedCount >= quota ? 'habis' : 'aktif';
}

/** The last instant of a day of this device's calendar. */
export function endOfDay(day: string): string | null {
  return day ? new Date(`${day}T23:59:59`).toISOString() : null;
}
