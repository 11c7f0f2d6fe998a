import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { type CustomerAddress, customersApi } from '#customers/customers.ts';
import {
  type ChosenRate,
  courierRate,
  isSameRate,
  nationalRate,
  rateFields,
  rateOf,
} from '#pos/delivery/deliveryChoice.ts';
import type { PosShippingContext, PosShippingResult } from '#pos/tabRecords.ts';
import {
  type DistanceRequest,
  gramsOf,
  originOf,
  type RateCheckDefaults,
  type RateRequest,
} from '#shipping/shipping.ts';
import { useDistanceQuote, useNationalRates, useShippingDefaults } from '#shipping/useRates.ts';

const NO_ADDRESSES: CustomerAddress[] = [];

export const hasPoint = ({ lat, lng }: CustomerAddress) => typeof lat === 'number' && typeof lng === 'number';

function wayTo(address: CustomerAddress, defaults: RateCheckDefaults | undefined): DistanceRequest | null {
  if (!hasPoint(address)) return null;
  const { originLat = null, originLng = null } = defaults?.jarak ?? {};
  return { originLat, originLng, destLat: address.lat!, destLng: address.lng! };
}

function parcelTo(
  { komshipDestinationId }: CustomerAddress,
  defaults: RateCheckDefaults | undefined,
  weight: number,
): RateRequest | null {
  const origin = defaults?.nasional.komshipOriginId;
  if (!komshipDestinationId || !origin) return null;
  return { shipperDestinationId: origin, receiverDestinationId: komshipDestinationId, weight };
}

/** A delivery to one of the customer's addresses, with its prices. `earlier` is what the sale has already. */
export function useCustomerDelivery(context: PosShippingContext, earlier: PosShippingResult | undefined) {
  const queryClient = useQueryClient();
  const { customerId = '' } = context;
  const addressKey = ['customer-addresses', customerId];
  const addressQuery = useQuery({
    queryKey: addressKey,
    queryFn: () => customersApi.listAddresses(customerId),
    enabled: customerId !== '',
    retry: false,
  });
  const { data: addresses = NO_ADDRESSES } = addressQuery;
  const defaults = useShippingDefaults();

  const [addressId, setAddressId] = useState<string>();
  /** Null once an earlier choice no longer counts. */
  const [picked, setPicked] = useState<ChosenRate | null>();
  const [courierUserId, setCourierUserId] = useState(earlier?.courierUserId);
  const [weight, setWeight] = useState(() => gramsOf(earlier?.weightGram ?? context.weightGram));
  const [quotedWeight, setQuotedWeight] = useState(weight);

  const isEarlier = (address: CustomerAddress) =>
    address.fullAddress === earlier?.shippingAddress && address.recipientName === earlier.recipientName;
  const earlierAddress = addresses.find(isEarlier);
  const address = addresses.find(({ id }) => id === addressId) ?? earlierAddress ?? addresses[0];

  const canAsk = address !== undefined && !defaults.isLoading;
  const distance = useDistanceQuote(canAsk ? wayTo(address, defaults.data) : null);
  const parcel = canAsk ? parcelTo(address, defaults.data, gramsOf(quotedWeight)) : null;
  const national = useNationalRates(parcel);
  const isQuoting = defaults.isLoading || distance.isFetching || national.isFetching;
  const quote = isQuoting ? undefined : distance.data;
  // Another weight has another price, and waits for the cashier to ask.
  const isOutdated = parcel !== null && gramsOf(weight) !== parcel.weight;
  const rates = isQuoting || isOutdated ? undefined : national.data;

  // Only a price that is offered for this address can be chosen.
  const wanted = picked === undefined && address === earlierAddress ? rateOf(earlier) : picked;
  const offered = [...(quote?.couriers.map(courierRate) ?? []), ...(rates?.map(nationalRate) ?? [])];
  const chosen = wanted ? offered.find((rate) => isSameRate(rate, wanted)) : undefined;

  const result: PosShippingResult | undefined =
    address && chosen
      ? {
          ...rateFields(chosen, courierUserId),
          recipientName: address.recipientName,
          recipientPhone: address.phone,
          shippingAddress: address.fullAddress,
          weightGram: gramsOf(quotedWeight),
        }
      : undefined;

  return {
    addresses,
    isLoading: addressQuery.isLoading,
    hasFailed: addressQuery.isLoadingError,
    readAgain: () => void addressQuery.refetch(),
    address,
    origin: originOf(defaults.data),
    weight,
    setWeight,
    isQuoting,
    /** Why a price is missing that was asked for. */
    failure: distance.error ?? national.error,
    isOutdated,
    quote,
    rates,
    chosen,
    courierUserId,
    setCourierUserId,
    result,
    pick: setPicked,
    select(id: string) {
      setAddressId(id);
      setPicked(null);
    },
    askAgain() {
      setQuotedWeight(weight);
      if (distance.isFetched) void distance.refetch();
      if (national.isFetched && !isOutdated) void national.refetch();
    },
    async add(body: Omit<CustomerAddress, 'id' | 'isPrimary'>) {
      const { id } = await customersApi.createAddress(customerId, body);
      await queryClient.invalidateQueries({ queryKey: addressKey });
      setAddressId(id);
      setPicked(null);
    },
  };
}

export type CustomerDelivery = ReturnType<typeof useCustomerDelivery>;
