import { type ChangeEvent, useState } from 'react';
import { readCount } from '#inventory/stockTakes/counting.ts';

/**
 * For the field of a count. Of "12,5" whole pieces count; the rest stays in sight until the field is left, or its 5
 * would make 125 of them.
 */
export function useCountField(count: string, onChange: (count: string) => void) {
  const [rest, setRest] = useState('');
  return {
    value: count + rest,
    onChange(event: ChangeEvent<HTMLInputElement>) {
      const [whole = '', fraction] = event.target.value.split(',');
      setRest(fraction === undefined ? '' : `,${fraction}`);
      onChange(readCount(whole));
    },
    onBlur: () => setRest(''),
  };
}
