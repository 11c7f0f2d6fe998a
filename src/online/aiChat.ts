import { apiFetch } from '#core/api.ts';

/** How the store is linked with the service that answers its customers' chats. */
export interface AichatStatus {
  connected: boolean;
  error?: string;
  org?: {
    name?: string;
    planKey?: string;
    repliesUsed?: number;
    includedReplies?: number;
    bundleReplies?: number;
    /** Rupiah. */
    creditBalance?: number;
    /** WhatsApp numbers. */
    channels?: number;
    agents?: number;
  };
}

export const getAichatStatus = () => apiFetch<AichatStatus>('/aichat/status');

/** An address that signs the store in to its account there. */
export const getAichatHandoff = () => apiFetch<{ url: string }>('/aichat/handoff');
