import { useState } from 'react';
import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';

type Drafts = Record<string, string>;

const STORED = 'chat_drafts';

const readDrafts = () => readTabRecord<Drafts>(STORED) ?? {};

/**
 * The answers that are being typed, one for each conversation. They outlive a look at another one and
 * the page itself, where a message may still come back because it could not be sent.
 */
export function useDrafts() {
  const [drafts, setDrafts] = useState(readDrafts);
  return {
    drafts,
    change(id: string, next: (typed: string) => string) {
      const { [id]: typed = '', ...others } = readDrafts();
      const text = next(typed);
      const changed = text ? { ...others, [id]: text } : others;
      writeTabRecord(STORED, changed);
      setDrafts(changed);
    },
  };
}
