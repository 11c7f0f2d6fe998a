import { useQuery } from '@tanstack/react-query';
import { PPOB_CHANNELS_KEY, ppobChannelsApi } from '#ppob/catalog/ppobChannels.ts';

const NONE: never[] = [];

/** The supplier routes, for those who only name them. */
export function usePpobChannelList() {
  const { data } = useQuery({ queryKey: PPOB_CHANNELS_KEY, queryFn: ppobChannelsApi.list });
  return data ?? NONE;
}
