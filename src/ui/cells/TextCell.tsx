import { cn } from '#core/cn.ts';
import { cellClass } from '#ui/cells/cellClass.ts';
import { type CellPlace, cellAddress, handleCellKeyDown } from '#ui/cells/cellMoves.ts';
import { type CellText, useCellText } from '#ui/cells/useCellText.ts';

interface TextCellProps extends CellText {
  place: CellPlace;
  /** Names the cell for those who can't see its column. */
  label: string;
  numeric?: boolean;
  placeholder?: string;
  className?: string;
}

/** A cell that keeps its own text while the user types and saves it when it is left. Escape takes it back. */
export function TextCell({ place, label, numeric, placeholder, className, ...text }: TextCellProps) {
  const cell = useCellText(text);
  return (
    <input
      {...cell.props}
      {...cellAddress(place)}
      inputMode={numeric ? 'decimal' : undefined}
      placeholder={placeholder}
      aria-label={label}
      onInput={(event) => cell.type(event.currentTarget.value)}
      onBlur={cell.leave}
      onKeyDown={(event) => {
        if (event.key === 'Escape') cell.showStored();
        else handleCellKeyDown(event, place);
      }}
      className={cn(cellClass, numeric && 'numeric text-right', className)}
    />
  );
}
