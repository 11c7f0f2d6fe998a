import { useQuery } from '@tanstack/react-query';
import { POS_KEYS, type PosOrder, type PpobTransaction, posApi } from '#pos/posApi.ts';
import { isPpobFinal } from '#pos/ppobReceipt.ts';

const POLL_EVERY_MS = 3000;

/** How the purchase of a sale's digital product stands; a sale has one at most. */
export const ppobOf = (order?: PosOrder) => order?.items?.find((item) => item.ppob)?.ppob ?? undefined;

/** The state of a sale's digital product, read again until the supplier has answered. */
export function usePosPpobLive(orderId: string | undefined, first: PpobTransaction | null | undefined) {
  const { data: order, refetch } = useQuery({
    queryKey: [...POS_KEYS.soldPpob, orderId],
    queryFn: () => posApi.getOrder(orderId!),
    enabled: Boolean(orderId && first && !isPpobFinal(first)),
    staleTime: 0,
    // A kept query would hold the sale's whole catalogue in memory.
    gcTime: 0,
    refetchInterval: ({ state }) => {
      const ppob = ppobOf(state.data);
      return ppob && isPpobFinal(ppob) ? false : POLL_EVERY_MS;
    },
  });
  return { ppob: ppobOf(order) ?? first ?? null, order, refetch };
}
