import { type FocusEvent, useLayoutEffect, useRef } from 'react';

/** For a field that holds a figure: what is typed takes its place, not its end, also when the figure comes late. */
export function useTypedOver(text: string) {
  const ref = useRef<HTMLInputElement>(null);
  /** Whether something was typed since the field was entered. */
  const isTyped = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text takes the selection away
  useLayoutEffect(() => {
    if (!isTyped.current && ref.current === document.activeElement) ref.current!.select();
  }, [text]);

  return {
    ref,
    onInput() {
      isTyped.current = true;
    },
    onFocus(event: FocusEvent<HTMLInputElement>) {
      isTyped.current = false;
      event.target.select();
    },
  };
}
