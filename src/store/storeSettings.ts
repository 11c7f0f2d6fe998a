import { apiFetch, apiSend, apiUpload } from '#core/api.ts';
import type { OrderType } from '#pricing/unitPrice.ts';

/** What a printed receipt shows. A flag counts as on unless it is false. */
type ReceiptShowFlags = Record<string, boolean | undefined>;

/** The store's rules for its cashiers and devices. */
export interface StoreSettings {
  taxEnabled?: boolean;
  /** Percent. */
  taxRate?: number;
  /** Shelf prices already include the tax. */
  taxIncluded?: boolean;
  /** Cashiers may change the tax of a sale. */
  taxPosOverride?: boolean;
  receiptHeader?: string | null;
  receiptFooter?: string | null;
  receiptShow?: ReceiptShowFlags | null;
  printAutomatic?: boolean;
  requirePinPos?: boolean;
  /** Anything but false means that a sale needs an open shift. */
  requireShift?: boolean;
  /** Null means all of them, an empty list none. */
  enabledOrderTypes?: OrderType[] | null;
  offlineMode?: boolean;
  dailySummaryPhone?: string | null;
  qrisKasAccountId?: string | null;
  qrisImageUrl?: string | null;
  enableKredit?: boolean;
}

/** The store's identity. */
export interface StoreProfile {
  name: string;
  logoUrl?: string | null;
  slug: string;
  subdomain?: string | null;
  customDomain?: string | null;
  slugChangedAt?: string | null;
  customDomainChangedAt?: string | null;
  brandTheme?: string;
  homeLayout?: string;
}

interface CustomDomainStatus {
  status: string;
  nameservers: string[];
}

export const STORE_PROFILE_KEY = ['store-profile'];

export const storeSettingsApi = {
  getSettings: () => apiFetch<StoreSettings>('/store/settings'),
  updateSettings: (patch: Partial<StoreSettings>) => apiSend('PUT', '/store/settings', patch),
  uploadQrisImage: (image: Blob) => apiUpload('POST', '/store/settings/qris-image', { image }),
  getProfile: () => apiFetch<StoreProfile>('/store/profile'),
  updateProfile: (patch: Partial<StoreProfile>) => apiSend('PUT', '/store/profile', patch),
  uploadLogo: (image: Blob) => apiUpload('POST', '/store/profile/logo', { image }),
  customDomainStatus: () => apiFetch<CustomDomainStatus>('/store/profile/custom-domain'),
  /** Null restores the menu's own arrangement. */
  updateSidebarLayout: (layout: unknown) => apiSend('PUT', '/store/profile/sidebar-layout', { layout }),
  deleteStore: (proof: { storeName: string; password: string }) =>
    apiSend<{ message: string }>('POST', '/store/account/delete', proof),
  resetData: (order: { scope: 'transactions' | 'products'; confirm: 'RESET'; password: string }) =>
    apiSend<{ message: string }>('POST', '/store/reset', order),
};

export const ALL_ORDER_TYPES: OrderType[] = ['dine_in', 'take_away', 'delivery'];

export function resolveEnabledOrderTypes(settings: StoreSettings | null | undefined): OrderType[] {
  return Array.isArray(settings?.enabledOrderTypes) ? settings.enabledOrderTypes : ALL_ORDER_TYPES;
}
