import { type ChangeEvent, useState } from 'react';
import { readCount } from '#inventory/stockTakes/counting.ts';

/**
 * For the field of a count. What is no whole number stays as typed until the field is left: of "12,5" 125 would
 * be made.
 */
export function useCountField(count: string, onChange: (count: string) => void) {
  const [unfinished, setUnfinished] = useState<string>();
  return {
    value: unfinished ?? count,
    onChange({ target: { value } }: ChangeEvent<HTMLInputElement>) {
      setUnfinished(/[.,]/.test(value) ? value : undefined);
      onChange(readCount(value));
    },
    onBlur: () => setUnfinished(undefined),
  };
}
