import { useQuery } from '@tanstack/react-query';
import { type PpobChannelChange, ppobChannelsApi } from '#ppob/catalog/ppobChannels.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

export const PPOB_CHANNELS_KEY = ['ppob-channels'];

const NONE: never[] = [];

/** The supplier routes, for those who only name them. */
export function usePpobChannelList() {
  const { data = NONE } = useQuery({ queryKey: PPOB_CHANNELS_KEY, queryFn: ppobChannelsApi.list });
  return data;
}

export function usePpobChannels() {
  const query = useQuery({ queryKey: PPOB_CHANNELS_KEY, queryFn: ppobChannelsApi.list });
  const create = useWrite(ppobChannelsApi.create, PPOB_CHANNELS_KEY, { done: 'Jalur ditambahkan' });
  const update = useWrite(
    ({ id, body }: { id: string; body: PpobChannelChange }) => ppobChannelsApi.update(id, body),
    PPOB_CHANNELS_KEY,
  );
  const remove = useWrite(ppobChannelsApi.remove, PPOB_CHANNELS_KEY, { done: 'Jalur dihapus' });
  const resetBreaker = useWrite(ppobChannelsApi.resetBreaker, PPOB_CHANNELS_KEY, {
    done: 'Circuit breaker direset — jalur dicoba lagi mulai sekarang',
  });
  const mutating = update.isPending || remove.isPending || resetBreaker.isPending;
  return { query, create, update, remove, resetBreaker, mutating };
}
