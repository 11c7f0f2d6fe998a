import { useState } from 'react';

/**
 * A stored record with what the user has changed in it and not saved yet. Where nothing was changed,
 * the form follows the record when it is read anew.
 */
export function useEdits<Form extends object>(stored: Form) {
  const [edits, setEdits] = useState<Partial<Form>>({});
  const form: Form = { ...stored, ...edits };
  const isChanged = (field: keyof Form) => JSON.stringify(form[field]) !== JSON.stringify(stored[field]);
  return {
    form,
    edits,
    set: (changed: Partial<Form>) => setEdits((now) => ({ ...now, ...changed })),
    /** The fields, or those of the given ones, that differ from what is stored. */
    changed: (fields = Object.keys(stored) as (keyof Form)[]) => fields.filter(isChanged),
    /** Forgets what was saved, but not what was typed meanwhile. */
    forget: (saved: Partial<Form>) =>
      setEdits((now) => {
        const left = Object.entries(now).filter(([field, value]) => saved[field as keyof Form] !== value);
        return Object.fromEntries(left) as Partial<Form>;
      }),
  };
}
