import { type ReactNode, useRef } from 'react';
import { useBackClose } from '#ui/overlays/useBackClose.ts';
import { useReturnFocus } from '#ui/overlays/useReturnFocus.ts';
import { useScrollLock } from '#ui/overlays/useScrollLock.ts';

interface PanelDrawerProps {
  isOpen: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** Holds the panel's navigation on phones, at the left edge. */
export function PanelDrawer({ isOpen, onClose, children }: PanelDrawerProps) {
  const panel = useRef<HTMLDivElement>(null);
  useScrollLock(isOpen);
  useBackClose(isOpen, onClose);
  useReturnFocus(isOpen, panel);
  if (!isOpen) return null;
  return (
    <div className="fixed inset-0 z-40 flex md:hidden">
      <div aria-hidden className="absolute inset-0 animate-fade-in bg-scrim" onClick={onClose} />
      <div
        ref={panel}
        role="dialog"
        aria-modal
        aria-label="Menu"
        className="relative flex w-72 flex-col bg-surface pb-safe shadow-overlay"
      >
        {children}
      </div>
    </div>
  );
}
