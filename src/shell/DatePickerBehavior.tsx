import { useEffect } from 'react';

const PICKER_INPUT_TYPES = ['date', 'datetime-local', 'month', 'time', 'week'];
const OPENING_KEYS = ['Enter', ' ', 'ArrowDown'];

function pickerInput(target: EventTarget | null): HTMLInputElement | undefined {
  if (!(target instanceof HTMLInputElement) || !PICKER_INPUT_TYPES.includes(target.type)) return undefined;
  return target.readOnly || target.disabled ? undefined : target;
}

function openPicker(input: HTMLInputElement) {
  try {
    input.showPicker?.();
  } catch {
    // The browser allows it only right after a press; the field itself still works.
  }
}

/** Dates are chosen, never typed: a half-typed date reads as a wrong one. Times may be typed. */
export function DatePickerBehavior() {
  useEffect(() => {
    const onClick = (event: MouseEvent) => {
      const input = pickerInput(event.target);
      if (input) openPicker(input);
    };
    const onKeyDown = (event: KeyboardEvent) => {
      const input = pickerInput(event.target);
      if (!input || event.key === 'Tab' || event.key === 'Escape') return;
      // Some browsers have no picker for a time of day.
      if (input.type !== 'time') event.preventDefault();
      if (OPENING_KEYS.includes(event.key)) openPicker(input);
    };
    document.addEventListener('click', onClick, true);
    document.addEventListener('keydown', onKeyDown, true);
    return () => {
      document.removeEventListener('click', onClick, true);
      document.removeEventListener('keydown', onKeyDown, true);
    };
  }, []);
  return null;
}
