import { useRef, useState } from 'react';
import { useAuth } from '#core/session.ts';
import { readStoredJson, removeStored, writeStored } from '#core/storage.ts';
import { newClientRef } from '#offline/clientRefs.ts';
import type { OpeningDraft } from '#online/setup/opening.ts';

const KEY = 'online-shop-draft';

interface KeptDraft {
  /** Another account on this device begins its own. */
  owner: string;
  draft: OpeningDraft;
}

const keep = (kept: KeptDraft) => writeStored(KEY, JSON.stringify(kept));

/** The way to the online shop, as far as the owner has come: it can be broken off at any point. */
export function useOpeningDraft() {
  const { user } = useAuth();
  const owner = `${user?.store?.id}/${user?.id}`;
  const read = (): OpeningDraft => {
    const kept = readStoredJson<KeptDraft>(KEY);
    return kept?.owner === owner ? kept.draft : { step: 'welcome', addressRef: newClientRef() };
  };
  const [draft, setDraft] = useState(read);
  // A picture takes a moment to read, and the owner types on.
  const latest = useRef(draft);

  function change(changed: Partial<OpeningDraft>) {
    const next = { ...latest.current, ...changed };
    latest.current = next;
    setDraft(next);
    // A device with little room keeps the texts at least.
    if (!keep({ owner, draft: next })) keep({ owner, draft: { ...next, logo: undefined } });
  }
  return { draft, change, forget: () => removeStored(KEY) };
}
