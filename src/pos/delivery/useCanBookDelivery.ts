import { useQuery } from '@tanstack/react-query';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { useOnline } from '#offline/connectivity.tsx';
import { POS_KEYS } from '#pos/posApi.ts';
import { onlineShippingApi } from '#shipping/shipping.ts';

/** Whether the cashier can book a courier here. Without a network nobody tells the prices: one is typed in. */
export function useCanBookDelivery(): boolean {
  const { user } = useAuth();
  const online = useOnline();
  const { data: config } = useQuery({
    queryKey: POS_KEYS.delivery,
    queryFn: onlineShippingApi.posShippingConfig,
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
  });
  const mayCheckRates = isFullAccessRole(user?.role) || !user?.menus || user.menus.includes('cek-ongkir');
  return online && config?.enabled === true && mayCheckRates;
}
