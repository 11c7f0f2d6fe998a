import type { ReactNode } from 'react';
import { Icon } from '#ui/Icon.tsx';
import { Switch } from '#ui/Switch.tsx';

interface SwitchRowProps {
  label: string;
  icon?: string;
  note?: ReactNode;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** Fields that matter only while the switch is on. */
  children?: ReactNode;
}

/** A framed setting with its switch, and below them what it needs once it is on. */
export function SwitchRow({ label, icon, note, checked, onChange, children }: SwitchRowProps) {
  return (
    <div className="flex flex-col gap-4 rounded-control border border-line p-4">
      <div className="flex items-start gap-3">
        {icon && <Icon name={icon} className="text-ink-soft" />}
        <div className="min-w-0 flex-1">
          <p className="text-body font-semibold">{label}</p>
          {note && <p className="mt-0.5 text-caption text-pretty text-ink-soft">{note}</p>}
        </div>
        <Switch label={label} checked={checked} onChange={onChange} />
      </div>
      {checked && children}
    </div>
  );
}
