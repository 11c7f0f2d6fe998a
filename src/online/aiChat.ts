import { apiFetch, qs } from '#core/api.ts';

/** The store's account with the service. */
export interface AiChatOrg {
  name?: string;
  planKey?: string;
  includedReplies?: number;
  /** Bought beside the plan. */
  bundleReplies?: number;
  repliesUsed?: number;
  /** Rupiah. */
  creditBalance?: number;
  /** WhatsApp numbers. */
  channels?: number;
  agents?: number;
}

/** How the store is linked with the service that answers its customers' chats. */
export interface AiChatStatus {
  connected: boolean;
  /** Why it is not, in the backend's words. */
  error?: string;
  org?: AiChatOrg;
}

export interface AiChatPlan {
  key: string;
  name: string;
  popular: boolean;
  /** Whole rupiah; 0 is free. */
  priceMonthly: number;
  blurb: string;
  includedReplies: number;
  maxChannels: number;
  maxAgents: number;
}

export const FREE_PLAN = 'FREE';

export const getAichatStatus = () => apiFetch<AiChatStatus>('/aichat/status');

export const getAichatPlans = () => apiFetch<{ plans: AiChatPlan[] }>('/aichat/plans');

interface Handoff {
  plan?: string;
  /** The page to begin with. */
  redirect?: string;
  /** For a frame. */
  embed?: boolean;
}

/** An address that signs the store in to its account there, and makes one where there is none. */
export const getAichatHandoff = ({ plan, redirect, embed }: Handoff = {}) =>
  apiFetch<{ url: string }>(`/aichat/handoff${qs({ plan, redirect, embed: embed ? 1 : undefined })}`);

/** How far the replies of an account are used up. */
export function replyQuota({
  includedReplies = 0,
  bundleReplies = 0,
  repliesUsed = 0,
  creditBalance = 0,
}: AiChatOrg) {
  const total = includedReplies + bundleReplies;
  const isExhausted = repliesUsed >= total;
  return {
    total,
    isBlocked: isExhausted && creditBalance <= 0,
    warns: isExhausted || repliesUsed / total >= 0.8,
  };
}
