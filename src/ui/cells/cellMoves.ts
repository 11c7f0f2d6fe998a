import type { KeyboardEvent } from 'react';

/** A cell's place in its grid, counted from 0. */
export interface CellPlace {
  /** A short word, distinct from the other grids of the screen. */
  grid: string;
  row: number;
  col: number;
  /** Enter leads down with Shift too. */
  isShiftIgnored?: boolean;
}

/** The attributes by which a cell's input is found. */
export function cellAddress({ grid, row, col }: CellPlace) {
  return { [`data-${grid}-row`]: row, [`data-${grid}-col`]: col };
}

const cellAt = (grid: string, row: number, col?: number) =>
  document.querySelector<HTMLInputElement>(
    `input[data-${grid}-row="${row}"]${col === undefined ? '' : `[data-${grid}-col="${col}"]`}`,
  );

/** Goes to a cell and selects its text; false when there is no such cell. */
export function focusCell(grid: string, row: number, col: number): boolean {
  const cell = cellAt(grid, row, col);
  cell?.focus();
  cell?.select();
  return cell !== null;
}

/** Where a key leads from a cell: undefined leaves the key to the text. */
export function moveOf(
  key: { key: string; shiftKey: boolean },
  text: { length: number; selectionStart: number | null; selectionEnd: number | null },
): [rows: number, cols: number] | undefined {
  if (key.key === 'ArrowDown' || (key.key === 'Enter' && !key.shiftKey)) return [1, 0];
  if (key.key === 'ArrowUp') return [-1, 0];
  if (key.key === 'ArrowRight' && text.selectionStart === text.length) return [0, 1];
  if (key.key === 'ArrowLeft' && text.selectionStart === 0 && text.selectionEnd === 0) return [0, -1];
  return undefined;
}

/** Arrows and Enter move between the cells as in a spreadsheet. */
export function handleCellKeyDown(event: KeyboardEvent<HTMLInputElement>, place: CellPlace): void {
  const { value, selectionStart, selectionEnd } = event.currentTarget;
  const { key, shiftKey } = event;
  const keys = { key, shiftKey: shiftKey && !place.isShiftIgnored };
  const move = moveOf(keys, { length: value.length, selectionStart, selectionEnd });
  if (!move) return;
  event.preventDefault();
  const { grid, col } = place;
  const [rows, cols] = move;
  let row = place.row + rows;
  // Some rows have nothing to type in this column.
  while (rows !== 0 && !cellAt(grid, row, col) && cellAt(grid, row)) row += rows;
  if (focusCell(grid, row, col + cols) || event.key !== 'Enter') return;
  // The last cell is saved as well, and what is typed next takes its place.
  event.currentTarget.blur();
  event.currentTarget.focus();
}
