import type { PosShippingResult } from '#pos/tabRecords.ts';
import type { DistanceQuote, NationalRate } from '#shipping/shipping.ts';

/** A price that the cashier picked. Only an expedition's has a code; the others are the store's couriers'. */
export interface ChosenRate {
  cost: number;
  name: string;
  code?: string;
  service?: string;
}

export const courierRate = ({ name, price }: DistanceQuote['couriers'][number]): ChosenRate => ({
  cost: price,
  name,
});

export const nationalRate = ({ name, service, cost, code }: NationalRate): ChosenRate => ({
  cost,
  name: service ? `${name} ${service}` : name,
  code,
  service: service || undefined,
});

export const isSameRate = (one: ChosenRate, other: ChosenRate) =>
  one.name === other.name && one.cost === other.cost;

/** The price of an earlier choice, if it had one. */
export function rateOf(result: PosShippingResult | undefined): ChosenRate | undefined {
  if (!result?.shippingCost) return undefined;
  const { shippingCost, courierName = '', courierCode, courierService } = result;
  return { cost: shippingCost, name: courierName, code: courierCode, service: courierService };
}

/** A price as the sale keeps it. Nobody of the store brings what an expedition takes. */
export function rateFields(
  rate: ChosenRate | undefined,
  courierUserId: string | undefined,
): PosShippingResult {
  return {
    shippingCost: rate?.cost,
    courierName: rate?.name,
    courierCode: rate?.code,
    courierService: rate?.service,
    courierUserId: (rate && !rate.code && courierUserId) || undefined,
  };
}
