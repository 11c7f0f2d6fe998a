import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { pilihWarnaKustom: 'Pilih warna kustom' },
  en: { pilihWarnaKustom: 'Pick custom color' },
} satisfies TextDictionary;

const LEVEL_COLORS = [
  '#6B7280',
  '#64748B',
  '#D97706',
  '#7C3AED',
  '#2563EB',
  '#DC2626',
  '#059669',
  '#DB2777',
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
  const isOwn = !(LEVEL_COLORS as readonly string[]).includes(chosen);

  return (
    <div className="flex flex-wrap gap-2 p-0.5">
      {LEVEL_COLORS.map((color) => (
        <button
          key={color}
          type="button"
          aria-label={color}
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
