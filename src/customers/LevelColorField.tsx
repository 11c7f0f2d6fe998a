import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    pilihWarnaKustom: 'Pilih warna kustom',
    abu: 'Abu-abu',
    abuBiru: 'Abu-abu kebiruan',
    oranye: 'Oranye',
    ungu: 'Ungu',
    biru: 'Biru',
    merah: 'Merah',
    hijau: 'Hijau',
    merahMuda: 'Merah muda',
  },
  en: {
    pilihWarnaKustom: 'Pick custom color',
    abu: 'Gray',
    abuBiru: 'Blue gray',
    oranye: 'Orange',
    ungu: 'Purple',
    biru: 'Blue',
    merah: 'Red',
    hijau: 'Green',
    merahMuda: 'Pink',
  },
} satisfies TextDictionary;

const LEVEL_COLORS = [
  ['#6B7280', 'abu'],
  ['#64748B', 'abuBiru'],
  ['#D97706', 'oranye'],
  ['#7C3AED', 'ungu'],
  ['#2563EB', 'biru'],
  ['#DC2626', 'merah'],
  ['#059669', 'hijau'],
  ['#DB2777', 'merahMuda'],
] as const;

const SWATCH = 'relative flex size-8 items-center justify-center rounded-full after:absolute after:-inset-1';
const CHOSEN = 'outline-2 outline-offset-2 outline-accent';

interface LevelColorFieldProps {
  value: string;
  onChange: (color: string) => void;
}

/** Eight colours for a level's badge, and any other from the system's colour picker. */
export function LevelColorField({ value, onChange }: LevelColorFieldProps) {
  const t = useT(TEXTS);
  const chosen = value.toUpperCase();
  const isOwn = !LEVEL_COLORS.some(([color]) => color === chosen);

  return (
    <div className="flex flex-wrap gap-2 p-0.5">
      {LEVEL_COLORS.map(([color, name]) => (
        <button
          key={color}
          type="button"
          aria-label={t(name)}
          title={t(name)}
          aria-pressed={color === chosen}
          onClick={() => onChange(color)}
          style={{ backgroundColor: color }}
          className={cn(SWATCH, color === chosen && CHOSEN)}
        />
      ))}
      <label
        style={{
          background: isOwn ? value : 'conic-gradient(red, yellow, lime, aqua, blue, magenta, red)',
        }}
        className={cn(SWATCH, 'has-focus-visible:outline-2', isOwn && CHOSEN)}
      >
        {!isOwn && (
          <span className="flex size-5 items-center justify-center rounded-full bg-surface">
            <Icon name="solar:add-circle-linear" className="size-4" />
          </span>
        )}
        <input
          type="color"
          aria-label={t('pilihWarnaKustom')}
          value={value}
          onChange={(event) => onChange(event.target.value)}
          className="absolute inset-0 size-full cursor-pointer opacity-0"
        />
      </label>
    </div>
  );
}
