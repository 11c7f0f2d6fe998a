import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const KEYS = ['7', '8', '9', '4', '5', '6', '1', '2', '3', '000', '0', '⌫'] as const;

export type KeypadKey = (typeof KEYS)[number];

const TEXTS = {
  id: { hapus: 'Hapus angka terakhir' },
  en: { hapus: 'Delete last digit' },
} satisfies TextDictionary;

/** Keys for amounts of money, as high as their place allows; what each does is the caller's business. */
export function NumericKeypad({ onPress }: { onPress: (key: KeypadKey) => void }) {
  const t = useT(TEXTS);
  return (
    <div className="grid auto-rows-fr grid-cols-3 gap-2 short:grid-cols-6 short:gap-1.5">
      {KEYS.map((key) => (
        <button
          key={key}
          type="button"
          onClick={() => onPress(key)}
          className="numeric flex min-h-13 short:min-h-11 touch-manipulation items-center justify-center rounded-control border border-line bg-surface text-title font-semibold select-none hover:bg-surface-muted active:bg-surface-sunken"
        >
          {key === '⌫' ? <Icon name="solar:backspace-linear" label={t('hapus')} className="size-6" /> : key}
        </button>
      ))}
    </div>
  );
}
