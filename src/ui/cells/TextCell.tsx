import { useEffect, useRef } from 'react';
import { cn } from '#core/cn.ts';
import { type CellPlace, cellAddress, handleCellKeyDown } from '#ui/cells/cellMoves.ts';
import { pastedCells } from '#ui/cells/pastedCells.ts';

interface TextCellProps {
  place: CellPlace;
  /** What the record holds, as the cell shows it. */
  value: string;
  /** Gets a text that the user typed and left; `false` puts the old text back. */
  onCommit: (text: string) => unknown;
  /** Gets a block copied from a spreadsheet, to be laid out from this cell on. */
  onPasteCells?: (cells: string[][]) => void;
  /** Names the cell for those who can't see its column. */
  label: string;
  numeric?: boolean;
  placeholder?: string;
  className?: string;
}

/** A cell that keeps its own text while the user types and saves it when it is left. */
export function TextCell({
  place,
  value,
  onCommit,
  onPasteCells,
  label,
  numeric,
  placeholder,
  className,
}: TextCellProps) {
  const input = useRef<HTMLInputElement>(null);
  const typed = useRef(false);

  // A new value from outside shows at once, but never over what the user is typing.
  useEffect(() => {
    if (input.current && !typed.current) input.current.value = value;
  }, [value]);

  function leave() {
    if (!typed.current || !input.current) return;
    typed.current = false;
    const text = input.current.value;
    if (text === value || onCommit(text) === false) input.current.value = value;
  }

  return (
    <input
      ref={input}
      {...cellAddress(place)}
      type="text"
      inputMode={numeric ? 'numeric' : undefined}
      autoComplete="off"
      defaultValue={value}
      placeholder={placeholder}
      aria-label={label}
      onInput={() => {
        typed.current = true;
      }}
      onBlur={leave}
      onKeyDown={(event) => handleCellKeyDown(event, place)}
      onPaste={(event) => {
        const cells = onPasteCells && pastedCells(event.clipboardData.getData('text/plain'));
        if (!cells) return;
        event.preventDefault();
        onPasteCells(cells);
      }}
      className={cn(
        'h-10 w-full rounded-control border border-transparent bg-transparent px-2 text-body text-ink',
        'hover:border-line focus:border-accent focus:bg-surface focus:ring-2 focus:ring-accent/25 focus:outline-none',
        numeric && 'numeric text-right',
        className,
      )}
    />
  );
}
