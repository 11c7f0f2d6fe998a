import { Switch } from '#ui/Switch.tsx';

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
}

/** Switches a list's row on and off. It turns once the backend has agreed, and waits faded until then. */
export function RowSwitch({ id, isOn, label, write }: RowSwitchProps) {
  return (
    <Switch
      label={label}
      checked={isOn}
      disabled={write.isPending && write.variables?.id === id}
      onChange={(next) => write.mutate({ id, isOn: next })}
    />
  );
}
