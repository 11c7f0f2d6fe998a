import { useState } from 'react';
import { NoAnswer } from '#core/api.ts';

/**
 * For a form whose amounts depend on what the backend holds. From the press on save until an answer, what is
 * read may hold the write already: a payment of what is left then would be another payment.
 */
export function useOutstandingWrite() {
  const [isOut, setOut] = useState(false);
  async function send<Result>(write: () => Promise<Result>): Promise<Result> {
    setOut(true);
    try {
      return await write();
    } catch (failure) {
      if (!(failure instanceof NoAnswer)) setOut(false);
      throw failure;
    }
  }
  return { isOut, send };
}

/** What was read last before the write went out. */
export function useReadBefore<Value>(isOut: boolean, value: Value): Value {
  const [before, setBefore] = useState(value);
  if (!isOut && before !== value) setBefore(value);
  return isOut ? before : value;
}
