import { useState } from 'react';

export interface ChosenRows {
  /** Undefined while nothing is being chosen. */
  ids: ReadonlySet<string> | undefined;
  /** Chooses the rows, or takes them back. */
  set: (ids: string[], chosen: boolean) => void;
  start: () => void;
  stop: () => void;
}

/** The rows chosen in a table. They stay chosen on other pages and under other filters. */
export function useChosenRows(): ChosenRows {
  const [ids, setIds] = useState<ReadonlySet<string>>();
  return {
    ids,
    set: (changed, chosen) =>
      setIds((before) => {
        const after = new Set(before);
        for (const id of changed) chosen ? after.add(id) : after.delete(id);
        return after;
      }),
    start: () => setIds(new Set()),
    stop: () => setIds(undefined),
  };
}
