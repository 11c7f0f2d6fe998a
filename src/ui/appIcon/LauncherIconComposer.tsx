import { useId } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  type Backdrop,
  type IconLook,
  LARGEST_ZOOM,
  SEE_THROUGH,
  SMALLEST_ZOOM,
  zoomIn,
  zoomOut,
} from '#ui/appIcon/launcherIcon.ts';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: {
    warna_none: 'Asli',
    'warna_#FFFFFF': 'Putih',
    'warna_#03AC0E': 'Hijau',
    'warna_#111827': 'Gelap',
    'warna_#F3F4F6': 'Abu',
    kustom: 'Warna kustom',
    perkecil: 'Perkecil',
    perbesar: 'Perbesar',
    bantuan: 'Zoom mengatur jarak ikon ke tepi. Pilih Asli bila ikon sudah punya background sendiri.',
  },
  en: {
    warna_none: 'Original',
    'warna_#FFFFFF': 'White',
    'warna_#03AC0E': 'Green',
    'warna_#111827': 'Dark',
    'warna_#F3F4F6': 'Gray',
    kustom: 'Custom color',
    perkecil: 'Zoom out',
    perbesar: 'Zoom in',
    bantuan: 'Zoom adjusts icon padding. Choose Original if the icon already has its own background.',
  },
} satisfies TextDictionary;

const ICON_BACKGROUNDS: Backdrop[] = ['none', '#FFFFFF', '#03AC0E', '#111827', '#F3F4F6'];
/** What the picker of colours begins with. */
const FIRST_CUSTOM = '#03AC0E';

interface LauncherIconComposerProps extends IconLook {
  /** What the choice of colours is called. */
  label: string;
  onChange: (change: Partial<IconLook>) => void;
}

const swatchClass =
  'relative flex size-11 items-center justify-center rounded-control border border-line text-caption font-semibold has-checked:outline-2 has-checked:outline-offset-2 has-checked:outline-accent has-focus-visible:outline-2 has-focus-visible:outline-accent';

/** What stands behind the picture of an icon, and how much room it has. */
export function LauncherIconComposer({ label, backdrop, zoom, onChange }: LauncherIconComposerProps) {
  const t = useT(TEXTS);
  const name = useId();
  const isCustom = !ICON_BACKGROUNDS.includes(backdrop);
  return (
    <div className="flex flex-col gap-3">
      <div role="radiogroup" aria-label={label} className="flex flex-col gap-1.5">
        <p className="text-small font-medium text-ink-soft">{label}</p>
        <div className="flex flex-wrap gap-2.5">
          {ICON_BACKGROUNDS.map((one) => (
            <label
              key={one}
              title={t(`warna_${one}`)}
              style={one === 'none' ? SEE_THROUGH : { background: one }}
              className={cn(swatchClass, 'cursor-pointer')}
            >
              <input
                type="radio"
                name={name}
                aria-label={t(`warna_${one}`)}
                checked={one === backdrop}
                onChange={() => onChange({ backdrop: one })}
                className="sr-only"
              />
              {one === 'none' && t('warna_none')}
              {one !== 'none' && one === backdrop && (
                <Icon
                  name="solar:check-circle-bold"
                  className={['#FFFFFF', '#F3F4F6'].includes(one) ? 'text-ink' : 'text-on-accent'}
                />
              )}
            </label>
          ))}
          <label
            title={t('kustom')}
            style={{
              background: isCustom ? backdrop : 'conic-gradient(red, yellow, lime, aqua, blue, magenta, red)',
            }}
            className={cn(swatchClass, isCustom && 'outline-2 outline-offset-2 outline-accent')}
          >
            <span className="flex size-6 items-center justify-center rounded-full bg-surface">
              <Icon name={isCustom ? 'solar:check-circle-bold' : 'solar:pen-2-linear'} className="size-4" />
            </span>
            <input
              type="color"
              aria-label={t('kustom')}
              value={isCustom ? backdrop : FIRST_CUSTOM}
              onChange={(event) => onChange({ backdrop: event.target.value as Backdrop })}
              className="absolute inset-0 size-full cursor-pointer opacity-0"
            />
          </label>
        </div>
      </div>
      <div className="flex items-center gap-1">
        <span className="text-small font-medium text-ink-soft">Zoom</span>
        <IconButton
          icon="solar:minus-circle-linear"
          label={t('perkecil')}
          onClick={() => onChange({ zoom: zoomOut(zoom) })}
        />
        <input
          type="range"
          aria-label="Zoom"
          min={SMALLEST_ZOOM}
          max={LARGEST_ZOOM}
          value={zoom}
          onChange={(event) => onChange({ zoom: Number(event.target.value) })}
          className="h-11 min-w-0 flex-1 accent-accent"
        />
        <IconButton
          icon="solar:add-circle-linear"
          label={t('perbesar')}
          onClick={() => onChange({ zoom: zoomIn(zoom) })}
        />
        <span className="numeric w-12 text-right text-small">{zoom}%</span>
      </div>
      <p className="text-caption text-ink-soft">{t('bantuan')}</p>
    </div>
  );
}
