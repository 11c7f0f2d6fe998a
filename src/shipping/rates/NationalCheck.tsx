import { useState } from 'react';
import { useT } from '#core/lang.tsx';
import { type ChosenDestination, DestinationSearchField } from '#shipping/DestinationSearchField.tsx';
import { RateList } from '#shipping/rates/RateList.tsx';
import { RATE_TEXTS } from '#shipping/rates/rateTexts.ts';
import { gramsOf, type RateCheckDefaults } from '#shipping/shipping.ts';
import { useAskedPrice, useNationalRates } from '#shipping/useRates.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { withRightNumbers } from '#ui/forms/useFormSubmit.tsx';

/** What the expeditions ask for a parcel between two districts. */
export function NationalCheck({ defaults }: { defaults: RateCheckDefaults }) {
  const t = useT(RATE_TEXTS);
  const { komshipOriginId, originLabel } = defaults.nasional;
  const [from, setFrom] = useState<ChosenDestination | null>(
    komshipOriginId ? { id: komshipOriginId, label: originLabel || t('alamatToko') } : null,
  );
  const [to, setTo] = useState<ChosenDestination | null>(null);
  const [weight, setWeight] = useState<number | null>(gramsOf(undefined));
  const { data: rates, ...price } = useAskedPrice(useNationalRates);
  const parcel = from &&
    to && { shipperDestinationId: from.id, receiverDestinationId: to.id, weight: gramsOf(weight ?? 0) };

  return (
    <div className="flex flex-col gap-4">
      <div className="grid items-start gap-4 lg:grid-cols-2">
        <FormField label={t('asalTokoNasional')}>
          <DestinationSearchField
            value={from}
            onSelect={price.change(setFrom)}
            placeholder={t('cariAlamat')}
          />
        </FormField>
        <FormField label={t('ke')}>
          <DestinationSearchField value={to} onSelect={price.change(setTo)} placeholder={t('cariAlamat')} />
        </FormField>
      </div>
      <div className="w-40">
        <FormField label={t('berat')}>
          <DecimalInput value={weight} onChange={price.change(setWeight)} isWhole placeholder="1000" />
        </FormField>
      </div>
      <ErrorBox message={price.failure(t('pilihAsalTujuan'), t('gagalCek'))} />
      <Button
        look="primary"
        busy={price.isFetching}
        onClick={withRightNumbers(() => price.ask(parcel))}
        className="md:self-start"
      >
        {t(price.isFetching ? 'menghitung' : 'cek')}
      </Button>
      {rates && !price.isFetching && (
        <RateList
          rates={rates.map(({ code, name, service, cost, etd, etdLabel }) => ({
            key: `${code} ${service}`,
            name: [name, service].filter(Boolean).join(' '),
            time: etdLabel || etd,
            price: cost,
          }))}
          none={t('tidakTersedia')}
        />
      )}
    </div>
  );
}
