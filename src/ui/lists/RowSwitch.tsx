import { Switch } from '#ui/fields/Switch.tsx';

export interface RowSwitching {
  id: string;
  isOn: boolean;
}

export interface RowSwitchWrite {
  isPending: boolean;
  variables?: RowSwitching;
  mutate: (change: RowSwitching) => void;
}

interface RowSwitchProps extends RowSwitching {
  label: string;
  write: RowSwitchWrite;
  /** It only shows how the row stands. */
  isFixed?: boolean;
}

/** Switches a list's row on and off. It turns once the backend has agreed, and waits faded until then. */
export function RowSwitch({ id, isOn, label, write, isFixed }: RowSwitchProps) {
  return (
    <Switch
      label={label}
      value={isOn}
      disabled={isFixed}
      busy={write.isPending && write.variables?.id === id}
      onChange={(next) => write.mutate({ id, isOn: next })}
    />
  );
}
