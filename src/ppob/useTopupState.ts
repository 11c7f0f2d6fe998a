import { useQuery } from '@tanstack/react-query';
import { type ServiceCreditTopup, serviceCreditApi, type TopupState } from '#ppob/serviceCredit.ts';

/** Somebody has to look at a transfer: it takes its time. */
export const MANUAL_CHECK_MS = 8000;

const isSettled = (state: TopupState | undefined) => Boolean(state?.status && state.status !== 'pending');

/** How a purchase of tokens stands by now: asked for again and again until it is settled. */
export function useTopupState(topup: ServiceCreditTopup, everyMs: number): TopupState {
  const { data } = useQuery({
    queryKey: ['service-credit-topup', topup.id],
    queryFn: () => serviceCreditApi.checkTopup(topup.id),
    enabled: !isSettled(topup),
    staleTime: 0,
    refetchInterval: ({ state }) => (isSettled(state.data) ? false : everyMs),
  });
  return { ...topup, ...data, status: data?.status || topup.status, note: data?.note ?? topup.note };
}
