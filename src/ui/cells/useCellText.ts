import { type ClipboardEvent, useEffect, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { pastedCells } from '#ui/cells/pastedCells.ts';

const TEXTS = {
  id: { belumTersimpan: 'Belum tersimpan' },
  en: { belumTersimpan: 'Not saved yet' },
} satisfies TextDictionary;

export interface CellText {
  /** What the record holds, as the cell shows it. */
  value: string;
  /**
   * Gets a text that the user typed and left; `false` puts the old text back. When a promise fails, what
   * was typed stays, marked as not saved, and is sent again when the cell is left the next time.
   */
  onCommit: (text: string) => unknown;
  /** Gets a block copied from a spreadsheet, to be laid out from this cell on. */
  onPasteCells?: (cells: string[][]) => void;
}

/** The text of a cell while it is typed. It lives in the input itself: a keystroke draws nothing anew. */
export function useCellText({ value, onCommit, onPasteCells }: CellText) {
  const t = useT(TEXTS);
  const input = useRef<HTMLInputElement>(null);
  const stored = useRef(value);
  /** What was typed and is not saved yet. */
  const typed = useRef<string>(undefined);
  const sending = useRef<string>(undefined);
  const [isUnsaved, setUnsaved] = useState(false);

  // A new value from outside shows at once, but never over what the user is typing.
  useEffect(() => {
    stored.current = value;
    if (input.current && typed.current === undefined) input.current.value = value;
  }, [value]);

  function showStored() {
    typed.current = undefined;
    setUnsaved(false);
    if (input.current) input.current.value = stored.current;
  }

  async function leave() {
    const text = typed.current;
    if (text === undefined || text === sending.current) return;
    const before = stored.current;
    if (text === before) return showStored();
    const outcome = onCommit(text);
    if (outcome === false) return showStored();
    sending.current = text;
    try {
      await outcome;
      setUnsaved(false);
      if (typed.current !== text) return;
      typed.current = undefined;
      if (stored.current !== before) showStored();
    } catch {
      setUnsaved(true);
    } finally {
      sending.current = undefined;
    }
  }

  // A page that is left takes its cells away without their being left first.
  const latest = useRef(leave);
  useEffect(() => {
    latest.current = leave;
  });
  useEffect(() => () => void latest.current(), []);

  return {
    input,
    /** For the input, beside what it does with keys. */
    props: {
      ref: input,
      type: 'text',
      autoComplete: 'off',
      defaultValue: value,
      'aria-invalid': isUnsaved || undefined,
      title: isUnsaved ? t('belumTersimpan') : undefined,
      // As in a spreadsheet: what is typed next takes the place of all that stands there.
      onFocus: () => input.current?.select(),
      onPaste(event: ClipboardEvent) {
        const cells = onPasteCells && pastedCells(event.clipboardData.getData('text/plain'));
        if (!cells) return;
        event.preventDefault();
        onPasteCells(cells);
      },
    },
    type(text: string) {
      typed.current = text;
    },
    leave: () => void leave(),
    /** Takes back what was typed. */
    showStored,
  };
}
