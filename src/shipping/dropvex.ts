import { apiFetch, apiSend } from '#core/api.ts';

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

export const getDropvexStatus = () => apiFetch<DropvexStatus>('/shipping/dropvex/status');

/** An address that signs the store in to its account there. */
export const dropvexLoginLink = () => apiSend<{ url: string }>('POST', '/shipping/dropvex/login-link');
