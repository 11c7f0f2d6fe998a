import { useQuery } from '@tanstack/react-query';
import { ppobChannelsApi } from '#ppob/catalog/ppobChannels.ts';

export const PPOB_CHANNELS_KEY = ['ppob-channels'];

const NONE: never[] = [];

/** The supplier routes, for those who only name them. */
export function usePpobChannelList() {
  const { data } = useQuery({ queryKey: PPOB_CHANNELS_KEY, queryFn: ppobChannelsApi.list });
  return data ?? NONE;
}
