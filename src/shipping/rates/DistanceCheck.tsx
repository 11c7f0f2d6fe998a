import { useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { LocationMapPicker } from '#shipping/LocationMapPicker.tsx';
import type { MapLocation } from '#shipping/mapLocation.ts';
import { RateList } from '#shipping/rates/RateList.tsx';
import { RATE_TEXTS } from '#shipping/rates/rateTexts.ts';
import { originOf, type RateCheckDefaults } from '#shipping/shipping.ts';
import { useAskedPrice, useDistanceQuote } from '#shipping/useRates.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { FormField } from '#ui/fields/FormField.tsx';

/** What the store's own couriers ask for the way between two points. */
export function DistanceCheck({ defaults }: { defaults: RateCheckDefaults }) {
  const t = useT(RATE_TEXTS);
  const store = originOf(defaults);
  const [from, setFrom] = useState(store);
  const [to, setTo] = useState<MapLocation>();
  const { data: quote, ...price } = useAskedPrice(useDistanceQuote);
  const way = from && to && { originLat: from.lat, originLng: from.lng, destLat: to.lat, destLng: to.lng };

  return (
    <div className="flex flex-col gap-4">
      {!defaults.jarak.hasCourier && <p className="text-body text-ink-soft">{t('belumAdaKurir')}</p>}
      <div className="grid gap-4 lg:grid-cols-2">
        <FormField label={`${t('dari')} (${t('titikAsalToko')})`}>
          <LocationMapPicker value={from} onChange={price.changePoint(from, setFrom)} />
          <Address of={from} />
        </FormField>
        <FormField label={t('ke')}>
          <LocationMapPicker
            place="tujuan"
            value={to}
            defaultCenter={store}
            onChange={price.changePoint(to, setTo)}
          />
          <Address of={to} />
        </FormField>
      </div>
      <ErrorBox message={price.failure(t('pilihDuaTitik'), t('gagalMenghitung'))} />
      <Button look="primary" busy={price.isFetching} onClick={() => price.ask(way)} className="md:self-start">
        {t(price.isFetching ? 'menghitung' : 'hitung')}
      </Button>
      {quote && !price.isFetching && (
        <RateList
          distance={
            quote.distanceKm === null
              ? undefined
              : `${t('jarakLabel')}: ± ${formatNumber(quote.distanceKm)} km`
          }
          rates={quote.couriers.map(({ id, name, etd, price: fare }) => ({
            key: id,
            name,
            time: etd,
            price: fare,
          }))}
          none={quote.note || t('tidakTersedia')}
        />
      )}
    </div>
  );
}

function Address({ of }: { of: MapLocation | undefined }) {
  return of?.address ? <p className="mt-1 truncate text-small font-medium">{of.address}</p> : null;
}
