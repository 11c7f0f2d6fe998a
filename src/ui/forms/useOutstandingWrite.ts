import { useState } from 'react';
import { NoAnswer } from '#core/api.ts';

/**
 * For a form whose amounts depend on what the backend holds. From the press on save until an answer, what is
 * read may hold the write already: a payment of what is left then would be another payment.
 * `about` is the record that it is for, where the form can choose another one.
 */
export function useOutstandingWrite(about = '') {
  const [out, setOut] = useState<string>();
  if (out !== undefined && out !== about) setOut(undefined);
  async function send<Result>(write: () => Promise<Result>): Promise<Result> {
    setOut(about);
    try {
      return await write();
    } catch (failure) {
      if (!(failure instanceof NoAnswer)) setOut(undefined);
      throw failure;
    }
  }
  return { isOut: out === about, send };
}

/** What was read last before the write went out. */
export function useReadBefore<Value>(isOut: boolean, value: Value): Value {
  const [before, setBefore] = useState(value);
  if (!isOut && before !== value) setBefore(value);
  return isOut ? before : value;
}
