import { cn } from '#core/cn.ts';
import { OFFERED_THEMES } from '#partners/whiteLabel.ts';
import { FormField } from '#ui/fields/FormField.tsx';

interface BrandThemePickerProps {
  label: string;
  value: string;
  onChange: (theme: string) => void;
}

export function BrandThemePicker({ label, value, onChange }: BrandThemePickerProps) {
  return (
    <FormField label={label}>
      <div className="flex flex-wrap gap-3">
        {OFFERED_THEMES.map(({ key, label: name, swatch }) => (
          <button
            key={key}
            type="button"
            title={name}
            aria-label={name}
            aria-pressed={key === value}
            onClick={() => onChange(key)}
            style={{ backgroundColor: swatch }}
            className={cn(
              'size-11 rounded-control transition-transform',
              key === value && 'scale-110 outline-2 outline-offset-2 outline-ink',
            )}
          />
        ))}
      </div>
    </FormField>
  );
}
