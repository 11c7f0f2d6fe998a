import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { less: 'Kurangi', more: 'Tambah', remove: 'Hapus dari keranjang' },
  en: { less: 'Fewer', more: 'More', remove: 'Remove from cart' },
} satisfies TextDictionary;

const ICONS = {
  less: 'solar:minus-circle-linear',
  more: 'solar:add-circle-linear',
  remove: 'solar:trash-bin-trash-linear',
};

interface QtyButtonProps {
  change: keyof typeof ICONS;
  disabled?: boolean;
  onClick: () => void;
}

/** One piece more or less. */
export function QtyButton({ change, disabled, onClick }: QtyButtonProps) {
  const t = useT(TEXTS);
  return (
    <button
      type="button"
      aria-label={t(change)}
      disabled={disabled}
      onClick={onClick}
      className="flex size-11 touch-manipulation items-center justify-center rounded-full text-ink-soft hover:bg-surface-sunken hover:text-ink active:bg-surface-sunken disabled:opacity-40"
    >
      <Icon name={ICONS[change]} className="size-6" />
    </button>
  );
}
