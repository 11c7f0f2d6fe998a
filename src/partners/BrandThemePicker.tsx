import { BRAND_THEMES } from '#core/brandThemes.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';

/** Those after them are the colours of well-known names. */
const OFFERED = BRAND_THEMES.slice(0, 10);

interface BrandThemePickerProps {
  label: string;
  value: string;
  onChange: (theme: string) => void;
}

export function BrandThemePicker({ label, value, onChange }: BrandThemePickerProps) {
  return (
    <FormField label={label}>
      <div className="flex flex-wrap gap-2">
        {OFFERED.map(({ key, label: name, swatch }) => (
          <ToggleChip key={key} isOn={key === value} onClick={() => onChange(key)} className="px-3">
            <span className="flex items-center gap-2">
              <span aria-hidden className="size-4 rounded-full" style={{ backgroundColor: swatch }} />
              {name}
            </span>
          </ToggleChip>
        ))}
      </div>
    </FormField>
  );
}
