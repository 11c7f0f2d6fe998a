import { useEffect, useRef, useState } from 'react';

/**
 * Runs a form's save, one at a time. `onSaved` follows only a success, and not when the user has left
 * the form meanwhile; a failure leaves everything as typed.
 */
export function useSaving<Result>(save: () => Promise<Result>, onSaved: (result: Result) => void) {
  const [saving, setSaving] = useState(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  async function start() {
    if (saving) return;
    setSaving(true);
    try {
      const result = await save();
      if (isOpen.current) onSaved(result);
    } catch {
      // The save has said so itself.
    }
    setSaving(false);
  }
  return { saving, start };
}
