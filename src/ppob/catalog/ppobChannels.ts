import { apiFetch, apiRemove, apiSend, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { PpobSourcing } from '#ppob/catalog/ppobCatalog.ts';

/** Whom the platform buys from: one seller of a connector, with a breaker that rests it when it keeps failing. */
export interface PpobChannel {
  id: string;
  /** Supplier offers name their route by it. */
  slug: string;
  name: string;
  providerSlug: string;
  /** As the connector reports it; connectors with a single source have none. */
  sellerName: string | null;
  priority: number;
  /** So many failures in a row rest it. */
  failThreshold: number;
  cooldownMinutes: number;
  status: 'active' | 'inactive';
  failStreak: number;
  trippedUntil: string | null;
  lastOkAt: string | null;
}

export type NewPpobChannel = Pick<PpobChannel, 'slug' | 'name' | 'providerSlug'> & { sellerName?: string };
export type PpobChannelChange = Partial<
  Pick<PpobChannel, 'status' | 'priority' | 'failThreshold' | 'cooldownMinutes'>
>;

export const PPOB_CHANNELS_KEY = ['ppob-channels'];

const PATH = '/ppob/channels';

export const ppobChannelsApi = {
  list: () => apiFetch<PpobChannel[]>(PATH),
  create: (body: NewPpobChannel) => sendOnce('POST', PATH, body),
  update: (id: string, body: PpobChannelChange) => apiSend('PATCH', recordPath(PATH, id), body),
  remove: (id: string) => apiRemove(recordPath(PATH, id)),
  resetBreaker: (id: string) => apiSend('POST', `${recordPath(PATH, id)}/reset-breaker`),
};

export function breakerState({ status, trippedUntil }: PpobChannel): 'off' | 'resting' | 'active' {
  if (status !== 'active') return 'off';
  return trippedUntil && Date.parse(trippedUntil) > Date.now() ? 'resting' : 'active';
}

/** Whether there is a run of failures to forget. */
export const isBreakerClear = ({ failStreak, trippedUntil }: PpobChannel) =>
  failStreak === 0 && !trippedUntil;

type Offer = Pick<PpobSourcing, 'channelSlug' | 'providerSlug'>;

/** What an offer's route is called; its connector, when the route isn't known. */
export const channelName = (channels: PpobChannel[], { channelSlug, providerSlug }: Offer): string =>
  channels.find(({ slug }) => slug === channelSlug)?.name ?? providerSlug;
