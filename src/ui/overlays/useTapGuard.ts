import { type MouseEvent as ReactMouseEvent, useEffect, useRef } from 'react';

const DOUBLE_TAP_MS = 500;
const SAME_PLACE = 24;

/**
 * A hurried double tap on a button that closes its dialog must not press what lies below it. The
 * dialog's outermost element tells of its presses.
 */
export function useTapGuard() {
  const last = useRef<{ x: number; y: number; at: number }>(undefined);
  useEffect(
    () => () => {
      const first = last.current;
      if (!first || performance.now() - first.at > DOUBLE_TAP_MS) return;
      const drop = (event: MouseEvent) => {
        const isRepeated = event.detail > 1 || (event as PointerEvent).pointerType === 'touch';
        const distance = Math.hypot(event.clientX - first.x, event.clientY - first.y);
        if (!isRepeated || distance > SAME_PLACE) return;
        event.preventDefault();
        event.stopPropagation();
      };
      window.addEventListener('click', drop, true);
      setTimeout(() => window.removeEventListener('click', drop, true), DOUBLE_TAP_MS);
    },
    [],
  );
  return (event: ReactMouseEvent) => {
    last.current = { x: event.clientX, y: event.clientY, at: performance.now() };
  };
}
