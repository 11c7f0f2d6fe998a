import { useState } from 'react';

/**
 * A stored record with what the user has changed in it and not saved yet. Where nothing was changed,
 * the form follows the record when it is read anew.
 */
export function useEdits<Form extends object>(stored: Form) {
  const [typed, setTyped] = useState<Partial<Form>>({});
  const form: Form = { ...stored, ...typed };
  const isChanged = (field: string) =>
    JSON.stringify(form[field as keyof Form]) !== JSON.stringify(stored[field as keyof Form]);
  const typedWhere = (holds: (field: string, value: unknown) => boolean, all = typed) =>
    Object.fromEntries(Object.entries(all).filter(([field, value]) => holds(field, value))) as Partial<Form>;
  return {
    form,
    /** What was tried out and put back is none: another device may change it meanwhile. */
    edits: typedWhere(isChanged),
    set: (changed: Partial<Form>) => setTyped((now) => ({ ...now, ...changed })),
    /** The fields, or those of the given ones, that differ from what is stored. A record may lack some. */
    changed: (fields = Object.keys(form) as (keyof Form)[]) =>
      fields.filter((field) => isChanged(String(field))),
    /** Forgets what was saved or put back, but not what was typed meanwhile. */
    forget: (saved: Partial<Form>) =>
      setTyped((now) =>
        typedWhere((field, value) => {
          const key = field as keyof Form;
          return saved[key] !== value && (isChanged(field) || typed[key] !== value);
        }, now),
      ),
  };
}
