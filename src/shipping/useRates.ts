import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { type DistanceRequest, onlineShippingApi, type RateRequest } from '#shipping/shipping.ts';
import { useFailureText } from '#ui/useFailureText.ts';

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

  return {
    data,
    isFetching,
    failure(incomplete: string, failed: string): string {
      if (isIncomplete) return incomplete;
      return error ? failureText(error, failed) : '';
    },
    change<Value>(set: (value: Value) => void) {
      return (value: Value) => {
        set(value);
        setAsked(null);
        setIncomplete(false);
        onVoid?.();
      };
    },
    ask(question: Question | null | undefined) {
      setIncomplete(!question);
      if (!asked) return setAsked(question ?? null);
      onVoid?.();
      void refetch();
    },
  };
}
