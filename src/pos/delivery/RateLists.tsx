import { formatNumber } from '#core/format.ts';
import { CourierOpt } from '#pos/delivery/CourierOpt.tsx';
import { type ChosenRate, courierRate, isSameRate, nationalRate } from '#pos/delivery/deliveryChoice.ts';
import type { DistanceQuote, NationalRate } from '#shipping/shipping.ts';

interface Choice {
  chosen: ChosenRate | undefined;
  onPick: (rate: ChosenRate) => void;
}

/** The store's own couriers for one way. */
export function CourierRates({ quote, chosen, onPick }: Choice & { quote: DistanceQuote }) {
  const { couriers, distanceKm } = quote;
  const away = distanceKm === null ? undefined : `± ${formatNumber(distanceKm)} km`;
  return couriers.map((courier) => {
    const rate = courierRate(courier);
    return (
      <CourierOpt
        key={courier.id}
        name={courier.name}
        sub={[courier.etd, away].filter(Boolean).join(' · ')}
        price={courier.price}
        selected={chosen !== undefined && isSameRate(chosen, rate)}
        onPick={() => onPick(rate)}
      />
    );
  });
}

/** The expeditions for one parcel. */
export function ExpeditionRates({ rates, chosen, onPick }: Choice & { rates: NationalRate[] }) {
  return rates.map((offer) => {
    const rate = nationalRate(offer);
    return (
      <CourierOpt
        key={`${offer.code} ${offer.service}`}
        name={rate.name}
        sub={offer.etdLabel || offer.etd || undefined}
        price={offer.cost}
        selected={chosen !== undefined && isSameRate(chosen, rate)}
        onPick={() => onPick(rate)}
      />
    );
  });
}
