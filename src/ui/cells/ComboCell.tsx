import { type KeyboardEvent, useId, useState } from 'react';
import { cn } from '#core/cn.ts';
import { cellClass } from '#ui/cells/cellClass.ts';
import { type CellPlace, cellAddress, handleCellKeyDown } from '#ui/cells/cellMoves.ts';
import { type CellText, useCellText } from '#ui/cells/useCellText.ts';
import { FloatingPanel } from '#ui/overlays/FloatingPanel.tsx';

const MOST_SUGGESTIONS = 10;

/** A text that is found and shown with more: "Minuman > Kopi" for "Kopi". */
export interface ShownOption {
  text: string;
  shown: string;
}

type ComboOption = string | ShownOption;

const textOf = (option: ComboOption) => (typeof option === 'string' ? option : option.text);
const shownOf = (option: ComboOption) => (typeof option === 'string' ? option : option.shown);

interface ComboCellProps extends CellText {
  place: CellPlace;
  options: ComboOption[];
  /** Any text is taken, and the options only suggest: the keys lead from cell to cell as everywhere. */
  free?: boolean;
  /** Stands in place of the suggestions when there are none. */
  noneFound?: string;
  label: string;
  placeholder?: string;
  className?: string;
}

/**
 * A cell with suggestions. They come once something is typed or the cell is pressed: whoever passes
 * through with the keys meets no list that holds them up.
 */
export function ComboCell(props: ComboCellProps) {
  const { place, options, free, noneFound, label, placeholder, className, ...text } = props;
  const cell = useCellText(text);
  const listId = useId();
  /** What is searched for; undefined while the list is closed. */
  const [search, setSearch] = useState<string>();
  const [marked, setMarked] = useState<number>();

  const wanted = search?.trim().toLowerCase() ?? '';
  const found =
    search === undefined
      ? []
      : options.filter((option) => shownOf(option).toLowerCase().includes(wanted)).slice(0, MOST_SUGGESTIONS);

  /** What Enter takes when nothing is marked. */
  const nearest =
    wanted === '' ? undefined : (found.find((option) => textOf(option).toLowerCase() === wanted) ?? found[0]);

  function open(typed: string | undefined) {
    setSearch(typed);
    setMarked(undefined);
  }

  function pick(option: ComboOption) {
    cell.input.current!.value = textOf(option);
    cell.type(textOf(option));
    cell.leave();
    open(undefined);
  }

  function keyDown(event: KeyboardEvent<HTMLInputElement>) {
    if (event.key === 'Escape') {
      if (search === undefined) cell.takeBack();
      return open(undefined);
    }
    if (free) return handleCellKeyDown(event, place);
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (found.length > 0 && step) {
      event.preventDefault();
      const from = marked ?? (step > 0 ? -1 : found.length);
      return setMarked((from + step + found.length) % found.length);
    }
    const chosen = marked === undefined ? nearest : found[marked];
    if (event.key === 'Enter' && !event.shiftKey && chosen) {
      event.preventDefault();
      return pick(chosen);
    }
    handleCellKeyDown(event, place);
  }

  return (
    <>
      <input
        {...cell.props}
        {...cellAddress(place)}
        role="combobox"
        aria-expanded={found.length > 0}
        aria-controls={listId}
        aria-activedescendant={marked === undefined ? undefined : `${listId}-${marked}`}
        aria-autocomplete="list"
        // A path is often longer than its column.
        title={cell.props.title ?? text.value}
        placeholder={placeholder}
        aria-label={label}
        onClick={() => search === undefined && open('')}
        onInput={(event) => {
          cell.type(event.currentTarget.value);
          open(event.currentTarget.value);
        }}
        onBlur={() => {
          cell.leave();
          open(undefined);
        }}
        onKeyDown={keyDown}
        className={cn(cellClass, className)}
      />
      {found.length > 0 && (
        <FloatingPanel anchor={cell.input} id={listId} className="min-w-52">
          <div role="listbox" aria-label={label} className="max-h-72 overflow-y-auto p-1">
            {found.map((option, index) => (
              // biome-ignore lint/a11y/useFocusableInteractive: the focus stays in the cell
              // biome-ignore lint/a11y/useKeyWithClickEvents: the keys go to the cell
              <div
                key={shownOf(option)}
                id={`${listId}-${index}`}
                role="option"
                aria-selected={index === marked}
                onMouseDown={(event) => event.preventDefault()}
                // Not on entering: the list may open under a pointer that rests, and Enter would take what lies there.
                onMouseMove={() => setMarked(index)}
                onClick={() => pick(option)}
                className={cn(
                  'flex min-h-10 cursor-pointer items-center rounded-control px-2 text-body',
                  index === marked && 'bg-accent-soft text-accent',
                )}
              >
                {shownOf(option)}
              </div>
            ))}
          </div>
        </FloatingPanel>
      )}
      {search !== undefined && found.length === 0 && noneFound && (
        <FloatingPanel anchor={cell.input} className="min-w-52">
          <p className="p-2 text-small text-ink-soft">{noneFound}</p>
        </FloatingPanel>
      )}
    </>
  );
}
