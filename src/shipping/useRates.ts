import { useQuery } from '@tanstack/react-query';
import { type DistanceRequest, onlineShippingApi, type RateRequest } from '#shipping/shipping.ts';

/**
 * Prices cost the store map credits: one that was asked for stands until the caller asks again. The
 * question is the key, so that a late answer never shows for another way or weight.
 */
const ASKED_ONCE = { retry: false, staleTime: Number.POSITIVE_INFINITY } as const;

export function useShippingDefaults() {
  return useQuery({
    queryKey: ['shipping', 'defaults'],
    queryFn: onlineShippingApi.cekOngkirDefaults,
    retry: false,
  });
}

/** What the store's own couriers ask; null asks nothing. */
export function useDistanceQuote(way: DistanceRequest | null) {
  return useQuery({
    queryKey: ['shipping', 'distance', way],
    queryFn: () => onlineShippingApi.distanceQuote(way!),
    enabled: way !== null,
    ...ASKED_ONCE,
  });
}

/** What the expeditions ask; null asks nothing. */
export function useNationalRates(parcel: RateRequest | null) {
  return useQuery({
    queryKey: ['shipping', 'national', parcel],
    queryFn: () => onlineShippingApi.calculate(parcel!),
    enabled: parcel !== null,
    ...ASKED_ONCE,
  });
}
