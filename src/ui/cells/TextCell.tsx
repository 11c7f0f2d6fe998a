import { cn } from '#core/cn.ts';
import { cellClass } from '#ui/cells/cellClass.ts';
import { type CellPlace, cellAddress, handleCellKeyDown } from '#ui/cells/cellMoves.ts';
import { type CellText, useCellText } from '#ui/cells/useCellText.ts';

export interface TextCellProps extends CellText {
  /** Where the arrow keys find it; a cell on a phone's card has none. */
  place?: CellPlace;
  /** Names the cell for those who can't see its column. */
  label: string;
  /** For `showInCell`. */
  id?: string;
  numeric?: boolean;
  /** Rewrites the text at every keystroke. */
  format?: (input: HTMLInputElement, typed: Event) => void;
  readOnly?: boolean;
  title?: string;
  placeholder?: string;
  className?: string;
}

/** A cell that keeps its own text while the user types and saves it when it is left. Escape takes it back. */
export function TextCell(props: TextCellProps) {
  const { place, label, id, numeric, format, readOnly, title, placeholder, className, ...text } = props;
  const cell = useCellText(text);
  return (
    <input
      {...cell.props}
      {...(place && cellAddress(place))}
      id={id}
      inputMode={numeric ? 'decimal' : undefined}
      readOnly={readOnly}
      title={cell.props.title ?? title}
      placeholder={placeholder}
      aria-label={label}
      onInput={({ currentTarget, nativeEvent }) => {
        format?.(currentTarget, nativeEvent);
        cell.type(currentTarget.value);
      }}
      onBlur={cell.leave}
      onKeyDown={(event) => {
        if (event.key === 'Escape') cell.takeBack();
        else if (place) handleCellKeyDown(event, place);
        // A phone's card has no next cell: the key puts the keyboard away, and must save as well.
        else if (event.key === 'Enter') event.currentTarget.blur();
      }}
      className={cn(cellClass, numeric && 'numeric text-right', readOnly && 'text-ink-soft', className)}
    />
  );
}
