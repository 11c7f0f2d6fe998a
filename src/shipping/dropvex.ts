import { apiFetch, apiSend } from '#core/api.ts';
import { buildSettings } from '#core/buildSettings.ts';
import { webAddress } from '#core/openLink.ts';

/** How the store is linked with the shipping aggregator. */
export interface DropvexStatus {
  configured: boolean;
  connected: boolean;
  /** "store" for an account of its own, "platform" when it ships through the platform's. */
  source: 'store' | 'platform' | 'none';
  account?: {
    name?: string;
    plan?: string;
    /** Rupiah. */
    balance?: number | null;
    mapCredits?: number;
    deliveryEnabled?: boolean;
  };
  error?: string;
}

/** What an account there may do, and costs. */
export interface DropvexPlan {
  code: string;
  name: string;
  /** Rupiah; 0 is free. */
  priceMonthly: number;
  /** Null is as many as wanted. */
  rateCheckPerDay?: number | null;
  /** Otherwise it only plays shipping, to try it. */
  apiLiveEnabled: boolean;
  /** Makes waybills. */
  deliveryEnabled: boolean;
  webhookEnabled: boolean;
}

/** The plan that each account begins with. */
export const FREE_PLAN = 'free';
/** What the service calls the plan that makes waybills. */
export const WAYBILL_PLAN = 'Enterprise';

export const DROPVEX_STATUS_KEY = ['dropvex-status'];

export const getDropvexStatus = () => apiFetch<DropvexStatus>('/shipping/dropvex/status');
export const getDropvexPlans = () => apiFetch<DropvexPlan[]>('/shipping/dropvex/plans');

/** Makes the store's account, or takes the one that it has. */
export const provisionDropvex = () => apiSend<{ created: boolean }>('POST', '/shipping/dropvex/provision');
export const connectDropvex = (apiKey: string) => apiSend('POST', '/shipping/dropvex/connect', { apiKey });
export const disconnectDropvex = () => apiSend('DELETE', '/shipping/dropvex');

/** An address that signs the store in to its account there, on a page of its choice. */
export const dropvexLoginLink = (next?: string) =>
  apiSend<{ url: string }>(
    'POST',
    `/shipping/dropvex/login-link${next ? `?next=${encodeURIComponent(next)}` : ''}`,
  );

/** A store with an account of its own, not only the platform's. */
export const isStoreLinked = (status?: DropvexStatus) =>
  status?.connected === true && status.source === 'store';

/** A public page of the service; nothing when the build doesn't know where it is. */
export function dropvexPage(path: string): string | undefined {
  const site = webAddress(buildSettings.dropvexUrl);
  return site && new URL(path, site).href;
}
