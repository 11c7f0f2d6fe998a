import { type TextDictionary, useT } from '#core/lang.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';

const TEXTS = {
  id: {
    warnaTema: 'Warna Tema Toko',
    warnaNote: 'Warna utama tampilan toko online (tombol, aksen, header). Pilih salah satu preset.',
    tema_green: 'Hijau',
    tema_red: 'Merah',
    tema_dark: 'Gelap',
  },
  en: {
    warnaTema: 'Store Theme Color',
    warnaNote: 'Main color of the online store (buttons, accents, header). Pick one of the presets.',
    tema_green: 'Green',
    tema_red: 'Red',
    tema_dark: 'Dark',
  },
} satisfies TextDictionary;

/** The colours that the shop offers; a label with an underscore is translated. */
const SHOP_THEMES = [
  ['green', 'tema_green', '#03AC0E'],
  ['red', 'tema_red', '#E22128'],
  ['orange', 'Orange', '#F4511E'],
  ['blue', 'Blue', '#0089EB'],
  ['purple', 'Purple', '#7C3AED'],
  ['teal', 'Teal', '#0D9488'],
  ['rose', 'Rose', '#E11D6B'],
  ['amber', 'Amber', '#D97706'],
  ['dark', 'tema_dark', '#1F2937'],
  ['gojek', 'Gojek', '#00AA13'],
  ['grab', 'Grab', '#00B14F'],
  ['tokopedia', 'Tokopedia', '#2FA84F'],
  ['shopee', 'Shopee', '#EE4D2D'],
  ['bukalapak', 'Bukalapak', '#E31E52'],
  ['bni', 'BNI', '#EE7203'],
  ['bca', 'BCA', '#0060AF'],
  ['mandiri', 'Mandiri', '#003D79'],
  ['traveloka', 'Traveloka', '#1B7FD4'],
  ['dana', 'DANA', '#0E82D8'],
  ['ovo', 'OVO', '#4B2A87'],
  ['lazada', 'Lazada', '#1A1A6C'],
] as const;

interface ThemePickerProps {
  value: string;
  onChange: (theme: string) => void;
}

export function ThemePicker({ value, onChange }: ThemePickerProps) {
  const t = useT(TEXTS);
  return (
    <FormField label={t('warnaTema')}>
      <div className="flex flex-wrap gap-2">
        {SHOP_THEMES.map(([key, label, swatch]) => (
          <ToggleChip key={key} isOn={key === value} onClick={() => onChange(key)} className="px-3">
            <span className="flex items-center gap-2">
              <span aria-hidden className="size-4 rounded-full" style={{ backgroundColor: swatch }} />
              {label.includes('_') ? t(label as 'tema_red') : label}
            </span>
          </ToggleChip>
        ))}
      </div>
      <FieldNote>{t('warnaNote')}</FieldNote>
    </FormField>
  );
}
