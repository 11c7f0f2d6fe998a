import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { MapLocation } from '#shipping/mapLocation.ts';
import { Button } from '#ui/Button.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const LocationMapPicker = lazyPart(
  async () => (await import('#shipping/LocationMapPicker.tsx')).LocationMapPicker,
  <div className="h-60 animate-pulse rounded-control bg-surface-sunken" />,
);

const TEXTS = {
  id: {
    titikAsal: 'Titik Asal Toko',
    untukJarak: '(untuk ongkir per jarak)',
    opsional: 'Opsional. Geser pin di peta biar ongkir jarak akurat.',
    pilihDiPeta: 'Pilih di Peta',
    ubah: 'Ubah',
    batal: 'Batal',
    gunakan: 'Gunakan Lokasi Ini',
  },
  en: {
    titikAsal: 'Store Origin Point',
    untukJarak: '(for distance-based shipping)',
    opsional: 'Optional. Drag the pin on the map for accurate distance-based costs.',
    pilihDiPeta: 'Choose on Map',
    ubah: 'Change',
    batal: 'Cancel',
    gunakan: 'Use This Location',
  },
} satisfies TextDictionary;

const coordinates = ({ lat, lng }: MapLocation) => `${lat.toFixed(5)}, ${lng.toFixed(5)}`;

interface OriginPointPickerProps {
  isOpen: boolean;
  onOpen: (isOpen: boolean) => void;
  point?: MapLocation;
  /** Where the map looks first while no point is chosen. */
  area?: string;
  onPick: (point: MapLocation) => void;
}

/** The exact place that distances are measured from. */
export function OriginPointPicker({ isOpen, onOpen, point, area, onPick }: OriginPointPickerProps) {
  const t = useT(TEXTS);
  const [pending, setPending] = useState<MapLocation>();

  function close() {
    setPending(undefined);
    onOpen(false);
  }

  return (
    <section className="flex flex-col gap-3 border-t border-line pt-4">
      <div className="flex items-start justify-between gap-3">
        <div className="min-w-0 text-small">
          <h3 className="font-semibold">
            {t('titikAsal')} <span className="font-normal text-ink-soft">{t('untukJarak')}</span>
          </h3>
          {point ? (
            <>
              {point.address && <p className="truncate text-success">✓ {point.address}</p>}
              <p className="numeric text-ink-soft">
                {!point.address && '✓ '}
                {coordinates(point)}
              </p>
            </>
          ) : (
            <p className="text-ink-soft">{t('opsional')}</p>
          )}
        </div>
        {!isOpen && (
          <Button icon="solar:map-point-linear" onClick={() => onOpen(true)}>
            {t(point ? 'ubah' : 'pilihDiPeta')}
          </Button>
        )}
      </div>
      {isOpen && (
        <>
          <LocationMapPicker
            // Another area is looked for anew, until a point is chosen.
            key={point ? 'chosen' : area}
            value={pending ?? point}
            initialQuery={point ? undefined : area}
            onChange={setPending}
          />
          {pending && (
            <p className="numeric text-small text-ink-soft">
              {pending.address ?? coordinates(pending)} ({coordinates(pending)})
            </p>
          )}
          <div className="flex gap-3">
            <Button className="flex-1" onClick={close}>
              {t('batal')}
            </Button>
            <Button
              className="flex-2"
              disabled={!pending}
              onClick={() => {
                onPick(pending!);
                close();
              }}
            >
              {t('gunakan')}
            </Button>
          </div>
        </>
      )}
    </section>
  );
}
