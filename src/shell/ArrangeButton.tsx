import { Icon } from '#ui/Icon.tsx';

interface ArrangeButtonProps {
  icon: string;
  label: string;
  disabled?: boolean;
  onClick: () => void;
}

export function ArrangeButton({ icon, label, disabled, onClick }: ArrangeButtonProps) {
  return (
    <button
      type="button"
      title={label}
      aria-label={label}
      disabled={disabled}
      onClick={onClick}
      className="flex size-11 shrink-0 items-center justify-center rounded-control text-ink-soft hover:bg-surface-muted disabled:opacity-30 md:size-9"
    >
      <Icon name={icon} className="size-4.5" />
    </button>
  );
}

/** The pair that moves a row past its neighbours. */
export function MoveButtons({
  what,
  at,
  count,
  onMove,
}: {
  what: string;
  at: number;
  count: number;
  onMove: (to: number) => void;
}) {
  return (
    <>
      <ArrangeButton
        icon="solar:alt-arrow-up-linear"
        label={`Naikkan ${what}`}
        disabled={at === 0}
        onClick={() => onMove(at - 1)}
      />
      <ArrangeButton
        icon="solar:alt-arrow-down-linear"
        label={`Turunkan ${what}`}
        disabled={at === count - 1}
        onClick={() => onMove(at + 1)}
      />
    </>
  );
}
