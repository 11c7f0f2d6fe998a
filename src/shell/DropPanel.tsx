import { type ReactNode, useEffect, useRef } from 'react';
import { cn } from '#core/cn.ts';
import { useBackClose } from '#ui/overlays/useBackClose.ts';

interface DropPanelProps {
  onClose: () => void;
  className?: string;
  children: ReactNode;
}

/** Hangs below its button until Back, Escape or a press beside it. The element around both must be positioned. */
export function DropPanel({ onClose, className, children }: DropPanelProps) {
  const panel = useRef<HTMLDivElement>(null);
  useBackClose(true, onClose);
  useEffect(() => {
    const leave = ({ key }: KeyboardEvent) => {
      // A question that was opened from here comes first.
      if (key !== 'Escape' || document.querySelector('[role=dialog]')) return;
      panel.current?.parentElement?.querySelector<HTMLElement>('[aria-expanded=true]')?.focus();
      onClose();
    };
    addEventListener('keydown', leave);
    return () => removeEventListener('keydown', leave);
  }, [onClose]);
  return (
    <>
      {/* Reached by pointer only. */}
      <div aria-hidden className="fixed inset-0 z-40" onClick={onClose} />
      <div
        ref={panel}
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
