import { type ReactNode, type RefObject, useEffect, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { coordinates, type MapLocation } from '#shipping/mapLocation.ts';
import { Button } from '#ui/Button.tsx';
import { useSaving } from '#ui/forms/useSaving.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const LocationMapPicker = lazyPart(
  async () => (await import('#shipping/LocationMapPicker.tsx')).LocationMapPicker,
  <div className="h-60 animate-pulse rounded-control bg-surface-sunken" />,
);

const TEXTS = {
  id: {
    titikAsalTokoLabel: 'Titik Asal Toko',
    pilihDiPeta: 'Pilih di Peta',
    ubah: 'Ubah',
    batal: 'Batal',
    gunakanLokasiIni: 'Gunakan Lokasi Ini',
  },
  en: {
    titikAsalTokoLabel: 'Store Origin Point',
    pilihDiPeta: 'Pick on Map',
    ubah: 'Change',
    batal: 'Cancel',
    gunakanLokasiIni: 'Use This Location',
  },
} satisfies TextDictionary;

interface OriginPointPickerProps {
  isOpen: boolean;
  onOpen: (isOpen: boolean) => void;
  /** There is no place yet to keep a point. */
  isLocked?: boolean;
  point?: MapLocation;
  /** Where the map looks first while no point is chosen. */
  area?: string;
  /** The store has moved to the area: the map looks there in spite of its point. */
  hasMoved?: boolean;
  /** Holds a pin that was set by hand while it waits to be confirmed. */
  placed?: RefObject<MapLocation | undefined>;
  /** The map stays open while this fails. */
  onPick: (point: MapLocation) => unknown;
  /** Beside the title: what the point is for. */
  purpose: string;
  /** Said while there is no point. */
  unset: string;
  /** Hints below the point. */
  children?: ReactNode;
}

/** The exact place that distances are measured from. */
export function OriginPointPicker({
  isOpen,
  onOpen,
  isLocked,
  point,
  area,
  hasMoved,
  placed,
  onPick,
  purpose,
  unset,
  children,
}: OriginPointPickerProps) {
  const t = useT(TEXTS);
  const start = hasMoved ? undefined : point;
  const address = point && point.address !== coordinates(point) && point.address;
  return (
    <section className="flex flex-col gap-3 border-t border-line pt-4">
      <div className="flex items-start justify-between gap-3">
        <div className="min-w-0 text-small">
          <h3 className="font-semibold">
            {t('titikAsalTokoLabel')} <span className="font-normal text-ink-soft">{purpose}</span>
          </h3>
          {point ? (
            <>
              {address && <p className="break-words text-success">✓ {address}</p>}
              <p className="numeric text-ink-soft">
                {!address && '✓ '}
                {coordinates(point)}
              </p>
            </>
          ) : (
            <p className="text-ink-soft">{unset}</p>
          )}
        </div>
        {!isOpen && !isLocked && (
          <Button icon="solar:map-point-linear" onClick={() => onOpen(true)}>
            {t(point ? 'ubah' : 'pilihDiPeta')}
          </Button>
        )}
      </div>
      {children}
      {isOpen && !isLocked && (
        <PointChooser
          // Until a point is chosen, the map starts anew with each other area.
          key={start ? 'chosen' : area}
          start={start}
          area={area}
          placed={placed}
          onCancel={() => onOpen(false)}
          onPick={async (picked) => {
            await onPick(picked);
            onOpen(false);
          }}
        />
      )}
    </section>
  );
}

interface PointChooserProps extends Pick<OriginPointPickerProps, 'placed'> {
  start?: MapLocation;
  area?: string;
  onCancel: () => void;
  onPick: (point: MapLocation) => Promise<void>;
}

function PointChooser({ start, area, placed, onCancel, onPick }: PointChooserProps) {
  const t = useT(TEXTS);
  const [pending, setPending] = useState<MapLocation>();
  const { saving, start: pick } = useSaving(() => onPick(pending!));
  useEffect(() => {
    if (!placed) return;
    placed.current = pending?.isGuess ? undefined : pending;
    return () => {
      placed.current = undefined;
    };
  }, [pending, placed]);
  return (
    <>
      <LocationMapPicker value={start} initialQuery={start ? undefined : area} onChange={setPending} />
      {pending && (
        <p className="numeric text-small text-ink-soft">
          📍 {pending.address ?? coordinates(pending)} ({coordinates(pending)})
        </p>
      )}
      <div className="flex gap-3">
        <Button className="flex-1" onClick={onCancel}>
          {t('batal')}
        </Button>
        <Button className="flex-2" busy={saving} disabled={!pending} onClick={() => void pick()}>
          {t('gunakanLokasiIni')}
        </Button>
      </div>
    </>
  );
}
