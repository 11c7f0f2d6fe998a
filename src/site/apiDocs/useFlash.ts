import { useCallback, useEffect, useRef, useState } from 'react';

/** Something that shows for a moment: its value, and the way to show or end it. */
export function useFlash<Value = true>(duration = 1500): [Value | undefined, (value?: Value) => void] {
  const [value, setValue] = useState<Value>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const flash = useCallback(
    (next?: Value) => {
      clearTimeout(timer.current);
      setValue(next);
      timer.current = setTimeout(setValue, duration, undefined);
    },
    [duration],
  );
  return [value, flash];
}
