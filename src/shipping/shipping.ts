import { apiFetch, apiSend, qs } from '#core/api.ts';
import type { MapLocation } from '#shipping/mapLocation.ts';

/** A sub-district of the national shipping network. */
export interface ShippingDestination {
  /** Sent back as text. */
  id: string | number;
  /** The whole place in one line. */
  label: string;
  zipCode: string;
  subdistrictName: string;
  districtName: string;
  cityName: string;
  provinceName: string;
}

/** What an expedition asks for a parcel. */
export interface NationalRate {
  code: string;
  name: string;
  service?: string | null;
  /** Rupiah. */
  cost: number;
  etd?: string | null;
  etdLabel?: string | null;
}

/** What the store's own couriers ask for a way. */
export interface DistanceQuote {
  distanceKm: number | null;
  couriers: { id: string; name: string; etd?: string | null; price: number }[];
  /** Why no courier is offered. */
  note: string | null;
}

/** What a parcel costs: by the expeditions, or by the store's own couriers for the way to a point. */
export interface ShippingQuote {
  national: NationalRate[];
  distance: DistanceQuote;
}

/** Where the store ships from. */
export interface RateCheckDefaults {
  /** The store's link with the shipping aggregator is active. */
  connected: boolean;
  nasional: { komshipOriginId: string | null; originLabel: string };
  jarak: {
    originLat: number | null;
    originLng: number | null;
    originAddress: string | null;
    /** The store has couriers priced by distance. */
    hasCourier: boolean;
  };
}

export interface RateRequest {
  shipperDestinationId: string;
  receiverDestinationId: string;
  /** Grams. */
  weight: number;
}

export interface DistanceRequest {
  originLat: number | null;
  originLng: number | null;
  destLat: number;
  destLng: number;
}

const DEFAULT_GRAMS = 1000;

/** What is sent for a weight as typed. */
export const gramsOf = (weight: number | undefined) => (weight && weight > 0 ? weight : DEFAULT_GRAMS);

/** The store's own point, once it is set. */
export function originOf(defaults: RateCheckDefaults | undefined): MapLocation | undefined {
  const { originLat, originLng, originAddress } = defaults?.jarak ?? {};
  if (typeof originLat !== 'number' || typeof originLng !== 'number') return undefined;
  return { lat: originLat, lng: originLng, address: originAddress ?? undefined };
}

export const onlineShippingApi = {
  searchDestination: (keyword: string, limit = 8) =>
    apiFetch<ShippingDestination[]>(`/shipping/destination${qs({ keyword, limit })}`),
  getOrigin: () => apiFetch('/shipping/origin'),
  setOrigin: (komshipOriginId: string) => apiSend('PUT', '/shipping/origin', { komshipOriginId }),
  /** Whether the cashier may book a courier. */
  posShippingConfig: () => apiFetch<{ enabled?: boolean }>('/shipping/pos-config'),
  cekOngkirDefaults: () => apiFetch<RateCheckDefaults>('/shipping/cek-ongkir/defaults'),
  calculate: (body: RateRequest) => apiSend<ShippingQuote['national']>('POST', '/shipping/calculate', body),
  distanceQuote: (body: DistanceRequest) =>
    apiSend<ShippingQuote['distance']>('POST', '/shipping/distance-quote', body),
};
