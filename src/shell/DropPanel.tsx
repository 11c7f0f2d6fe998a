import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { useBackClose } from '#ui/overlays/useBackClose.ts';

interface DropPanelProps {
  onClose: () => void;
  className?: string;
  children: ReactNode;
}

/** Hangs below its button until Back or a press beside it. The element around both must be positioned. */
export function DropPanel({ onClose, className, children }: DropPanelProps) {
  useBackClose(true, onClose);
  return (
    <>
      {/* Reached by pointer only: the keyboard closes the panel with its own button. */}
      <div aria-hidden className="fixed inset-0 z-40" onClick={onClose} />
      <div
        className={cn(
          'absolute top-full z-50 mt-1 max-h-[min(80dvh,36rem)] animate-pop-in overflow-y-auto overscroll-contain rounded-card border border-line bg-surface p-2 shadow-overlay',
          className,
        )}
      >
        {children}
      </div>
    </>
  );
}
