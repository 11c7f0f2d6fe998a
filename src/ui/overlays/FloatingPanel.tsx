import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { cn } from '#core/cn.ts';

const GAP = 4;

interface FloatingPanelProps {
  /** The panel is as wide as this element and stays at it. */
  anchor: RefObject<HTMLElement | null>;
  upward?: boolean;
  id?: string;
  className?: string;
  children: ReactNode;
}

/** Floats above everything else, so that no dialog or scrolling box around its anchor cuts it off. */
export function FloatingPanel({ anchor, upward = false, id, className, children }: FloatingPanelProps) {
  const panel = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const element = panel.current!;
    let isAbove = upward;
    function place() {
      const box = anchor.current?.getBoundingClientRect();
      if (!box) return;
      const { clientHeight } = document.documentElement;
      element.style.left = `${box.left}px`;
      element.style.width = `${box.width}px`;
      const needed = element.offsetHeight + 2 * GAP;
      // What is typed into the anchor must stay in sight. Once above it stays there, however short it becomes.
      isAbove ||= box.bottom + needed > clientHeight && box.top >= needed;
      // The keyboard that its search box opens may have covered the anchor: the panel stays in the window.
      const fromEdge = Math.min(isAbove ? clientHeight - box.top : box.bottom, clientHeight - needed);
      element.style[isAbove ? 'bottom' : 'top'] = `${Math.max(fromEdge, 0) + GAP}px`;
      element.style[isAbove ? 'top' : 'bottom'] = 'auto';
    }
    // An old web view has no popovers: there it floats as far as its surroundings let it.
    element.showPopover?.();
    place();
    const size = new ResizeObserver(place);
    size.observe(element);
    window.addEventListener('scroll', place, true);
    window.addEventListener('resize', place);
    return () => {
      size.disconnect();
      element.hidePopover?.();
      window.removeEventListener('scroll', place, true);
      window.removeEventListener('resize', place);
    };
  }, [anchor, upward]);

  return (
    <div
      ref={panel}
      id={id}
      popover="manual"
      className={cn(
        'fixed right-auto z-50 overflow-hidden rounded-control border border-line bg-surface text-ink shadow-raised',
        className,
      )}
    >
      {children}
    </div>
  );
}
