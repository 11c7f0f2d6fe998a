import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { createPortal } from 'react-dom';
import { useMinWidth } from '#ui/useMinWidth.ts';

export interface TopbarSlotContext {
  titleEl: HTMLElement | null;
  actionsEl: HTMLElement | null;
  setTitleEl: (element: HTMLElement | null) => void;
  setActionsEl: (element: HTMLElement | null) => void;
}

const Slots = createContext<TopbarSlotContext | undefined>(undefined);

/** Holds the two places of the top bar that the page on screen fills. */
export function TopbarSlotProvider({ children }: { children: ReactNode }) {
  const [titleEl, setTitleEl] = useState<HTMLElement | null>(null);
  const [actionsEl, setActionsEl] = useState<HTMLElement | null>(null);
  const value = useMemo(() => ({ titleEl, actionsEl, setTitleEl, setActionsEl }), [titleEl, actionsEl]);
  return <Slots value={value}>{children}</Slots>;
}

export function useTopbarSlots(): TopbarSlotContext | undefined {
  return useContext(Slots);
}

/** Shows the page's title in the top bar. */
export function TopbarTitle({ children }: { children: ReactNode }) {
  const element = useTopbarSlots()?.titleEl;
  return element ? createPortal(children, element) : null;
}

/** Shows the page's buttons in the top bar, which has no room for them on phones. */
export function TopbarActions({ children }: { children: ReactNode }) {
  const element = useTopbarSlots()?.actionsEl;
  const hasRoom = useMinWidth('md') !== false;
  return element && hasRoom ? createPortal(children, element) : null;
}
