import { useQuery } from '@tanstack/react-query';
import { KALPAY_DESK_KEY, kalpayOpsApi } from '#payments/desk/kalpayDesk.ts';
import type { MerchantStatus } from '#payments/kalpay.ts';

/** For what others change while it is looked at. */
interface Refreshed {
  refetchInterval?: number;
}

export const useKalpayOpsOverview = () =>
  useQuery({ queryKey: [...KALPAY_DESK_KEY, 'overview'], queryFn: kalpayOpsApi.overview });

export const useKalpayOpsSettings = () =>
  useQuery({ queryKey: [...KALPAY_DESK_KEY, 'settings'], queryFn: kalpayOpsApi.settings });

/** Null when the books were never held against the gateway's. */
export const useKalpayOpsLastRecon = (options?: Refreshed) =>
  useQuery({ queryKey: [...KALPAY_DESK_KEY, 'last-recon'], queryFn: kalpayOpsApi.lastRecon, ...options });

/** The merchants of one status, or all of them. */
export const useKalpayOpsMerchants = (status?: MerchantStatus, options?: Refreshed & { enabled?: boolean }) =>
  useQuery({
    queryKey: [...KALPAY_DESK_KEY, 'merchants', status ?? null],
    queryFn: () => kalpayOpsApi.merchants(status),
    ...options,
  });

/** One merchant with its papers; none is asked for while no store is chosen. */
export const useKalpayOpsMerchant = (storeId: string, options?: Refreshed) =>
  useQuery({
    queryKey: [...KALPAY_DESK_KEY, 'merchant', storeId],
    queryFn: () => kalpayOpsApi.merchant(storeId),
    enabled: storeId !== '',
    ...options,
  });
