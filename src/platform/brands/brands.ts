import { apiFetch, apiRemove, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type {
  CommissionWithdrawal,
  DomainStatus,
  PartnerCommission,
  WhiteLabelClient,
} from '#partners/whiteLabel.ts';

/** What the operators change of a brand. Null clears a text. */
export interface WhiteLabelChanges extends BrandIdentity {
  domain?: string | null;
  status?: string;
  /** 0 for none. */
  commissionPct?: number;
}

/** How a brand presents itself. */
export interface BrandIdentity {
  name?: string;
  appName?: string | null;
  tagline?: string | null;
  logoUrl?: string | null;
  faviconUrl?: string | null;
  brandTheme?: string;
}

/** The brand that an operator belongs to. */
export interface BrandSettings extends BrandIdentity {
  id: string;
  name: string;
}

/** A shop that has registered under a brand. */
export interface BrandStore {
  id: string;
  name: string;
  city?: string | null;
  isActive: boolean;
  createdAt: string;
}

/** What was read of the brands, of one as of all. */
export const WHITE_LABEL_KEY = ['white-label'];
export const WITHDRAWALS_KEY = ['commission-withdrawals'];
export const BRAND_SETTINGS_KEY = ['brand-settings'];

const BRANDS = '/platform/clients';
const WITHDRAWALS = '/platform/commission/withdrawals';
const brandPath = (id: string) => recordPath(BRANDS, id);
const storesPath = (id: string) => `${brandPath(id)}/third-party-stores`;
const storePath = (id: string, storeId: string) => recordPath(storesPath(id), storeId);
const adminPath = (id: string, adminId: string) => recordPath(`${brandPath(id)}/admins`, adminId);
const withdrawalPath = (id: string) => recordPath(WITHDRAWALS, id);

/** The operators' side of the white-label programme. */
export const whiteLabelApi = {
  list: (params: { search?: string; status?: string; limit?: number } = {}) =>
    apiFetch<PagedList<WhiteLabelClient>>(`${BRANDS}${qs(params)}`),
  get: (id: string) => apiFetch<WhiteLabelClient>(brandPath(id)),
  create: (body: { id: string; name: string }) => sendOnce<WhiteLabelClient>('POST', BRANDS, body),
  update: (id: string, changes: WhiteLabelChanges) => apiSend('PUT', brandPath(id), changes),
  /** Takes it out of service; its stores and their data stay. */
  remove: (id: string) => apiRemove(brandPath(id)),
  /** The same for good. */
  cleanup: (id: string) => sendOnce('POST', `${brandPath(id)}/cleanup`, {}, BRANDS),
  approve: (body: { id: string; commissionPct: number }) =>
    sendOnce('POST', `${brandPath(body.id)}/approve`, body, BRANDS),
  reject: (body: { id: string; reason: string }) =>
    sendOnce('POST', `${brandPath(body.id)}/reject`, body, BRANDS),
  provision: (id: string) => apiSend('POST', `${brandPath(id)}/provision`),
  confirmMapsProvisioning: (id: string) => apiSend('POST', `${brandPath(id)}/provisioning/maps/confirm`),
  domainStatus: (id: string) => apiFetch<DomainStatus>(`${brandPath(id)}/domain-status`),
  admins: {
    list: (id: string) => apiFetch<unknown>(`${brandPath(id)}/admins`),
    create: (id: string, admin: object) => sendOnce('POST', `${brandPath(id)}/admins`, admin),
    update: (id: string, adminId: string, changes: object) => apiSend('PUT', adminPath(id, adminId), changes),
    remove: (id: string, adminId: string) => apiRemove(adminPath(id, adminId)),
  },
  commission: {
    get: (id: string) => apiFetch<PartnerCommission>(`${brandPath(id)}/commission`),
    /** A negative amount takes commission away. */
    adjust: (id: string, adjustment: { amount: number; note: string }) =>
      sendOnce('POST', `${brandPath(id)}/commission/adjust`, adjustment, `${brandPath(id)}/commission`),
  },
  thirdPartyStores: {
    list: (id: string) => apiFetch<BrandStore[]>(storesPath(id)),
    moveToOfficial: (id: string, storeId: string) =>
      sendOnce('POST', `${storePath(id, storeId)}/move-to-official`, {}, storesPath(id)),
    archive: (id: string, storeId: string) => apiSend('POST', `${storePath(id, storeId)}/archive`),
  },
};

/** What partners ask to be paid, and the operators transfer by hand. */
export const commissionApi = {
  listWithdrawals: (status?: string) => apiFetch<CommissionWithdrawal[]>(`${WITHDRAWALS}${qs({ status })}`),
  complete: (id: string, body: { proofUrl?: string; note?: string }) =>
    sendOnce('POST', `${withdrawalPath(id)}/complete`, body, WITHDRAWALS),
  /** The amount goes back to the partner's balance. */
  reject: (id: string, body: { note: string }) =>
    sendOnce('POST', `${withdrawalPath(id)}/reject`, body, WITHDRAWALS),
};

/** The brand that the signed-in operator belongs to. */
export const brandSettingsApi = {
  get: () => apiFetch<BrandSettings>('/platform/brand-settings'),
  update: (identity: BrandIdentity) => apiSend('PUT', '/platform/brand-settings', identity),
};

/** Any text as a brand id: "Kopi -- Senja!" becomes "kopi-senja". */
export function toBrandSlug(text: string): string {
  return text
    .trim()
    .toLowerCase()
    .replace(/\s+/g, '-')
    .replace(/[^a-z0-9-]/g, '')
    .replace(/-+/g, '-')
    .replace(/^-|-$/g, '');
}
