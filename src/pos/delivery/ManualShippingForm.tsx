import { useState } from 'react';
import { formatRupiah } from '#core/format.ts';
import { WeightField } from '#pos/cart/WeightField.tsx';
import { CourierPersonPicker } from '#pos/delivery/CourierPersonPicker.tsx';
import { type ChosenRate, rateFields, rateOf } from '#pos/delivery/deliveryChoice.ts';
import { CourierRates, ExpeditionRates } from '#pos/delivery/RateLists.tsx';
import type { PosShippingResult } from '#pos/tabRecords.ts';
import { type ChosenDestination, DestinationSearchField } from '#shipping/DestinationSearchField.tsx';
import { LocationMapPicker } from '#shipping/LocationMapPicker.tsx';
import type { MapLocation } from '#shipping/mapLocation.ts';
import { gramsOf, originOf, type RateCheckDefaults } from '#shipping/shipping.ts';
import {
  useAskedPrice,
  useDistanceQuote,
  useNationalRates,
  useShippingDefaults,
} from '#shipping/useRates.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { RadioRow } from '#ui/fields/RadioRow.tsx';
import { withRightNumbers } from '#ui/forms/useFormSubmit.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';

const MODES = [
  { value: 'jarak', label: 'Per Jarak' },
  { value: 'nasional', label: 'Nasional' },
] as const;

interface ManualShippingFormProps {
  weightGram?: number;
  value: PosShippingResult;
  onChange: (value: PosShippingResult) => void;
}

/** A delivery to somebody whose address the store doesn't keep. */
export function ManualShippingForm({ weightGram, value, onChange }: ManualShippingFormProps) {
  const { data: defaults, isLoading } = useShippingDefaults();
  const [mode, setMode] = useState<(typeof MODES)[number]['value']>();
  const onlyNational = defaults && !defaults.jarak.hasCourier && defaults.nasional.komshipOriginId;
  const shown = mode ?? (onlyNational ? 'nasional' : 'jarak');

  const prices: PriceProps = {
    defaults,
    chosen: rateOf(value),
    courierUserId: value.courierUserId,
    onChoose: (rate, courierUserId) => onChange({ ...value, ...rateFields(rate, courierUserId) }),
  };
  const field = (name: 'recipientName' | 'recipientPhone' | 'shippingAddress', type = 'text') => (
    <input
      type={type}
      value={value[name] ?? ''}
      onChange={(event) => onChange({ ...value, [name]: event.target.value })}
      className={inputClass}
    />
  );

  return (
    <div className="flex flex-col gap-4">
      <div className="grid grid-cols-2 items-end gap-3">
        <FormField label="Nama penerima (opsional)">{field('recipientName')}</FormField>
        <FormField label="No. HP (opsional)">{field('recipientPhone', 'tel')}</FormField>
      </div>
      <FormField label="Alamat kirim (opsional)">{field('shippingAddress')}</FormField>
      {isLoading ? (
        <LoadingState rows={3} />
      ) : (
        <>
          <RadioRow options={MODES} value={shown} onChange={setMode} />
          {shown === 'jarak' ? (
            <ByDistance {...prices} />
          ) : (
            <ByExpedition {...prices} weightGram={weightGram} />
          )}
          {prices.chosen && (
            <p className="numeric flex justify-between gap-3 text-small">
              <span className="min-w-0 break-words text-ink-soft">Ongkir dipilih: {prices.chosen.name}</span>
              <span className="font-semibold whitespace-nowrap">{formatRupiah(prices.chosen.cost)}</span>
            </p>
          )}
        </>
      )}
    </div>
  );
}

interface PriceProps {
  defaults: RateCheckDefaults | undefined;
  chosen: ChosenRate | undefined;
  courierUserId: string | undefined;
  onChoose: (rate: ChosenRate | undefined, courierUserId?: string) => void;
}

function ByDistance({ defaults, chosen, courierUserId, onChoose }: PriceProps) {
  const store = originOf(defaults);
  const [from, setFrom] = useState(store);
  const [to, setTo] = useState<MapLocation>();
  const { data: quote, ...price } = useAskedPrice(useDistanceQuote, () => onChoose(undefined));
  const way = from && to && { originLat: from.lat, originLng: from.lng, destLat: to.lat, destLng: to.lng };

  return (
    <>
      <FormField label="Dari (asal toko)">
        <LocationMapPicker height={180} value={from} onChange={price.changePoint(from, setFrom)} />
      </FormField>
      <FormField label="Ke">
        <LocationMapPicker
          place="tujuan"
          height={180}
          value={to}
          defaultCenter={store}
          onChange={price.changePoint(to, setTo)}
        />
      </FormField>
      <ErrorBox message={price.failure('Pilih titik asal & tujuan dulu.', 'Gagal menghitung.')} />
      <Button busy={price.isFetching} onClick={() => price.ask(way)} className="w-full">
        {price.isFetching ? 'Menghitung…' : 'Hitung Ongkir'}
      </Button>
      {quote && (
        <div className="flex flex-col gap-2">
          {quote.couriers.length === 0 && (
            <p className="text-center text-body text-ink-soft">{quote.note || 'Tidak ada tarif.'}</p>
          )}
          <CourierRates quote={quote} chosen={chosen} onPick={(rate) => onChoose(rate, courierUserId)} />
          {chosen && !chosen.code && (
            <CourierPersonPicker value={courierUserId} onChange={(id) => onChoose(chosen, id)} />
          )}
        </div>
      )}
    </>
  );
}

function ByExpedition({ defaults, chosen, onChoose, weightGram }: PriceProps & { weightGram?: number }) {
  const { komshipOriginId, originLabel } = defaults?.nasional ?? {};
  const [from, setFrom] = useState<ChosenDestination | null>(
    komshipOriginId ? { id: komshipOriginId, label: originLabel || 'Alamat toko' } : null,
  );
  const [to, setTo] = useState<ChosenDestination | null>(null);
  const [weight, setWeight] = useState(() => gramsOf(weightGram));
  const { data: rates, ...price } = useAskedPrice(useNationalRates, () => onChoose(undefined));
  const parcel = from &&
    to && { shipperDestinationId: from.id, receiverDestinationId: to.id, weight: gramsOf(weight) };

  return (
    <>
      <FormField label="Dari (asal toko)">
        <DestinationSearchField value={from} onSelect={price.change(setFrom)} placeholder="Cari kecamatan" />
      </FormField>
      <FormField label="Ke">
        <DestinationSearchField value={to} onSelect={price.change(setTo)} placeholder="Cari kecamatan" />
      </FormField>
      <FormField label="Berat paket">
        <WeightField value={weight} onChange={price.change(setWeight)} />
      </FormField>
      <ErrorBox message={price.failure('Pilih kecamatan asal & tujuan dulu.', 'Gagal cek ongkir.')} />
      <Button busy={price.isFetching} onClick={withRightNumbers(() => price.ask(parcel))} className="w-full">
        {price.isFetching ? 'Menghitung…' : 'Cek Ongkir'}
      </Button>
      {rates && (
        <div className="flex flex-col gap-2">
          {rates.length === 0 && (
            <p className="text-center text-body text-ink-soft">Tidak ada tarif untuk rute ini.</p>
          )}
          <ExpeditionRates rates={rates} chosen={chosen} onPick={onChoose} />
        </div>
      )}
    </>
  );
}
