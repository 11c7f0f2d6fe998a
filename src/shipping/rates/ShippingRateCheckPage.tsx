import { useState } from 'react';
import { Link } from 'react-router';
import { useT } from '#core/lang.tsx';
import { DistanceCheck } from '#shipping/rates/DistanceCheck.tsx';
import { NationalCheck } from '#shipping/rates/NationalCheck.tsx';
import { RATE_TEXTS } from '#shipping/rates/rateTexts.ts';
import type { RateCheckDefaults } from '#shipping/shipping.ts';
import { useShippingDefaults } from '#shipping/useRates.ts';
import { buttonClass } from '#ui/buttonClass.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { Tabs } from '#ui/Tabs.tsx';

/** Where nothing is known of the store, everything can still be chosen by hand. */
const UNKNOWN: RateCheckDefaults = {
  connected: false,
  nasional: { komshipOriginId: null, originLabel: '' },
  jarak: { originLat: null, originLng: null, originAddress: null, hasCourier: false },
};

/** What a delivery would cost, without an order. */
export default function ShippingRateCheckPage() {
  const t = useT(RATE_TEXTS);
  const { data, isError } = useShippingDefaults();
  const defaults = data ?? (isError ? UNKNOWN : undefined);

  return (
    <div className="flex flex-col gap-4">
      <PageHead title={t('title')} description={t('sub')} />
      {defaults && !defaults.connected && (
        <div className="flex flex-wrap items-center gap-3 rounded-card bg-warning-soft p-4">
          <p className="min-w-0 flex-1 basis-52 text-body text-warning">{t('belumConnect')}</p>
          <Link to="/integrasi/pengiriman" className={buttonClass('secondary')}>
            {t('hubungkan')}
          </Link>
        </div>
      )}
      {defaults ? <Checks defaults={defaults} /> : <LoadingState rows={6} />}
    </div>
  );
}

type Way = 'jarak' | 'nasional';

function Checks({ defaults }: { defaults: RateCheckDefaults }) {
  const t = useT(RATE_TEXTS);
  const isOnlyNational = !defaults.jarak.hasCourier && defaults.nasional.komshipOriginId !== null;
  const [way, setWay] = useState<Way>(isOnlyNational ? 'nasional' : 'jarak');
  /** A check that was opened stays as it is behind the other one; a map can't begin out of sight. */
  const [opened, setOpened] = useState<Way[]>([way]);

  return (
    <>
      <Tabs
        options={[
          { value: 'jarak', label: t('tabJarak') },
          { value: 'nasional', label: t('tabNasional') },
        ]}
        value={way}
        onChange={(chosen) => {
          setWay(chosen);
          if (!opened.includes(chosen)) setOpened([...opened, chosen]);
        }}
      />
      {opened.includes('jarak') && (
        <div hidden={way !== 'jarak'}>
          <DistanceCheck defaults={defaults} />
        </div>
      )}
      {opened.includes('nasional') && (
        <div hidden={way !== 'nasional'}>
          <NationalCheck defaults={defaults} />
        </div>
      )}
    </>
  );
}
