import { type TextDictionary, useT } from '#core/lang.tsx';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: { naikkan: 'Naikkan {what}', turunkan: 'Turunkan {what}' },
  en: { naikkan: 'Move {what} up', turunkan: 'Move {what} down' },
} satisfies TextDictionary;

interface MoveButtonsProps {
  /** What moves, as the buttons name it. */
  what: string;
  at: number;
  count: number;
  onMove: (to: number) => void;
  disabled?: boolean;
}

/** The pair that moves a row past its neighbours. */
export function MoveButtons({ what, at, count, onMove, disabled }: MoveButtonsProps) {
  const t = useT(TEXTS);
  const button = (icon: string, label: string, to: number) => (
    <IconButton
      icon={icon}
      iconClassName="size-4.5"
      label={label}
      title={label}
      disabled={disabled || to < 0 || to === count}
      onClick={() => onMove(to)}
      className="pointer-fine:size-9"
    />
  );
  return (
    <>
      {button('solar:alt-arrow-up-linear', t('naikkan', { what }), at - 1)}
      {button('solar:alt-arrow-down-linear', t('turunkan', { what }), at + 1)}
    </>
  );
}
