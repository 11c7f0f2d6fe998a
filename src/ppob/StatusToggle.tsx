import { Badge } from '#ui/Badge.tsx';

interface StatusToggleProps {
  /** Read out. */
  label: string;
  isOn: boolean;
  /** What it says, such as "Aktif" or "Nonaktif". */
  text: string;
  onChange: (isOn: boolean) => void;
}

/** Whether a product is on, as a word that turns it over: as narrow as the grids need it. */
export function StatusToggle({ label, isOn, text, onChange }: StatusToggleProps) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={isOn}
      aria-label={label}
      onClick={() => onChange(!isOn)}
      className="flex h-10 items-center rounded-control px-1 hover:bg-surface-sunken"
    >
      <Badge label={text} variant={isOn ? 'success' : 'neutral'} />
    </button>
  );
}
