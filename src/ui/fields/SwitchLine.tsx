import { Switch } from '#ui/fields/Switch.tsx';

interface SwitchLineProps {
  label: string;
  note?: string;
  value: boolean;
  onChange: (isOn: boolean) => void;
  disabled?: boolean;
}

/** One of several switches that share a card. */
export function SwitchLine({ label, note, ...control }: SwitchLineProps) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the switch inside is its control
    <label className="flex min-h-11 cursor-pointer items-center justify-between gap-4">
      <span className="min-w-0 text-body">
        {label}
        {note && <span className="mt-0.5 block text-caption text-ink-soft">{note}</span>}
      </span>
      <Switch label={label} {...control} />
    </label>
  );
}
