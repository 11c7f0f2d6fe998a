import { formatRupiahSpaced } from '#core/format.ts';
import type { StoreCourier, StoreCourierInput } from '#shipping/storeCouriers.ts';

type Vehicle = 'motor' | 'mobil';

/** A courier as the form has it. Weights are in kilograms; null is an empty field. */
export interface CourierEntries {
  name: string;
  /** 0 is free, which has to be typed. */
  price: number | null;
  estimasi: string;
  description: string;
  isActive: boolean;
  coverageType: NonNullable<StoreCourier['coverageType']>;
  coverageCities: string[];
  pricingMode: NonNullable<StoreCourier['pricingMode']>;
  basePrice: number;
  perKmPrice: number;
  freeRadiusKm: number | null;
  maxDistanceKm: number | null;
  minWeight: number | null;
  maxWeight: number | null;
  /** Null until one is chosen. */
  vehicle: Vehicle | null;
}

/** What a new courier asks for a kilometre unless told otherwise. */
const USUAL_KM_PRICE = 3000;

export function courierEntries(courier?: StoreCourier): CourierEntries {
  const pricingMode = courier?.pricingMode ?? 'flat';
  return {
    name: courier?.name ?? '',
    // One that was priced otherwise is stored with 0, which nobody has typed.
    price: courier && pricingMode === 'flat' ? (courier.price ?? 0) : null,
    estimasi: courier?.estimasi ?? '',
    description: courier?.description ?? '',
    isActive: courier ? courier.status === 'active' : true,
    coverageType: courier?.coverageType ?? 'same_city',
    coverageCities: courier?.coverageCities ?? [],
    pricingMode,
    basePrice: courier?.basePrice ?? 0,
    perKmPrice: courier?.perKmPrice ?? (courier ? 0 : USUAL_KM_PRICE),
    freeRadiusKm: courier?.freeRadiusKm || null,
    maxDistanceKm: courier?.maxDistanceKm || null,
    minWeight: (courier?.minWeightGram ?? 0) / 1000 || null,
    maxWeight: (courier?.maxWeightGram ?? 0) / 1000 || null,
    vehicle: courier?.vehicle ?? null,
  };
}

/** The chosen vehicle, or the one that the name speaks of. */
export function vehicleOf({ vehicle, name }: Pick<CourierEntries, 'vehicle' | 'name'>): Vehicle {
  return vehicle ?? (/motor|ojek/i.test(name) ? 'motor' : 'mobil');
}

/** A price, or the word for what costs nothing. */
export const formatPriceOrFree = (amount: number, free: string): string =>
  amount === 0 ? free : formatRupiahSpaced(amount);

/** The fields that keep a courier from being saved. */
export function courierProblems(entries: CourierEntries) {
  const { pricingMode, minWeight, maxWeight, coverageType, coverageCities } = entries;
  const wrong = {
    name: !entries.name.trim(),
    price: pricingMode === 'flat' && entries.price === null,
    perKmPrice: pricingMode === 'distance' && entries.perKmPrice <= 0,
    coverage: pricingMode === 'flat' && coverageType === 'custom' && coverageCities.length === 0,
    weight: Boolean(minWeight && maxWeight && minWeight > maxWeight),
  };
  return (Object.keys(wrong) as (keyof typeof wrong)[]).filter((field) => wrong[field]);
}

const grams = (kilograms: number | null) => Math.round((kilograms ?? 0) * 1000);

export function courierBody(entries: CourierEntries): StoreCourierInput {
  return {
    name: entries.name.trim(),
    price: entries.pricingMode === 'flat' ? (entries.price ?? 0) : 0,
    estimasi: entries.estimasi.trim() || null,
    description: entries.description.trim() || null,
    status: entries.isActive ? 'active' : 'inactive',
    coverageType: entries.coverageType,
    coverageCities: entries.coverageType === 'custom' ? entries.coverageCities : [],
    pricingMode: entries.pricingMode,
    basePrice: entries.basePrice,
    perKmPrice: entries.perKmPrice,
    freeRadiusKm: entries.freeRadiusKm ?? 0,
    maxDistanceKm: entries.maxDistanceKm ?? 0,
    minWeightGram: grams(entries.minWeight),
    maxWeightGram: grams(entries.maxWeight),
    vehicle: vehicleOf(entries),
  };
}
