import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type { MapLocation } from '#shipping/mapLocation.ts';
import { type DistanceRequest, onlineShippingApi, type RateRequest } from '#shipping/shipping.ts';
import { useFailureText } from '#ui/useFailureText.ts';

/**
 * Prices cost the store map credits: one that was asked for stands until the caller asks again. The
 * question is the key, so that a late answer never shows for another way or weight.
 */
const ASKED_ONCE = { retry: false, staleTime: Number.POSITIVE_INFINITY, gcTime: 0 } as const;

/** Where the store ships from, as it is when the screen opens: forms begin with it. */
export function useShippingDefaults() {
  return useQuery({
    queryKey: ['shipping', 'defaults'],
    queryFn: onlineShippingApi.cekOngkirDefaults,
    retry: false,
    gcTime: 0,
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

/**
 * A price that the user asks for, and may ask for again. Another parcel or way makes it void, and
 * `onVoid` hears of it.
 */
export function useAskedPrice<Question, Price>(
  useAnswer: (question: Question | null) => UseQueryResult<Price>,
  onVoid?: () => void,
) {
  const failureText = useFailureText();
  const [asked, setAsked] = useState<Question | null>(null);
  const [isIncomplete, setIncomplete] = useState(false);
  const { data, error, isFetching, refetch } = useAnswer(asked);

  function change<Value>(set: (value: Value) => void) {
    return (value: Value) => {
      set(value);
      setAsked(null);
      setIncomplete(false);
      onVoid?.();
    };
  }

  return {
    // After a failure this is still the answer to an earlier question.
    data: error ? undefined : data,
    isFetching,
    change,
    /** For a point on the map: the address that it gets later makes it no other way. */
    changePoint(now: MapLocation | undefined, set: (point: MapLocation) => void) {
      return (point: MapLocation) => {
        const isSame = point.lat === now?.lat && point.lng === now.lng;
        (isSame ? set : change(set))(point);
      };
    },
    failure(incomplete: string, failed: string): string {
      if (isIncomplete) return incomplete;
      return error ? failureText(error, failed) : '';
    },
    ask(question: Question | null | undefined) {
      setIncomplete(!question);
      if (!asked) return setAsked(question ?? null);
      onVoid?.();
      void refetch();
    },
  };
}
