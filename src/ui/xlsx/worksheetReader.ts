/*
 * Reads shared strings and rows from blocks of XML text, which must hold whole elements. The
 * shared strings come first, because cells refer to them by position. readRows finds the rows and
 * readCells places the values by column. Blank rows are dropped only after they have counted for
 * the width, and padRows then makes the rest equally wide.
 */
import { columnIndex, MAX_COLUMNS, MAX_ROWS } from '#ui/xlsx/cellReference.ts';
import { readError } from '#ui/xlsx/readErrors.ts';
import { elementFinder, type XmlElement } from '#ui/xlsx/xmlElements.ts';
import { unescapeXml } from '#ui/xlsx/xmlText.ts';

/** More than a phone's memory holds with ease. */
const MAX_CELLS = 5_000_000;

const findItem = elementFinder('si');
const findText = elementFinder('t');
const findRow = elementFinder('row');
const findCell = elementFinder('c');
const findValue = elementFinder('v');

/**
 * The space in front keeps the pattern from matching the end of a longer attribute name. It serves
 * rows and cells alike.
 */
const REFERENCE = /\sr=["']([^"']*)["']/;
const TYPE = /\st=["']([^"']*)["']/;

export async function readSharedStrings(blocks: AsyncIterable<string>): Promise<string[]> {
  const strings: string[] = [];
  for await (const block of blocks) {
    for (let item = findItem(block, 0); item; item = findItem(block, item.end)) {
      let text = '';
      for (let run = findText(item.content, 0); run; run = findText(item.content, run.end)) {
        text += unescapeXml(run.content);
      }
      // An item without text is added too, or all later indexes would be off by one.
      strings.push(text);
    }
  }
  return strings;
}

/** Tells blank texts. Many cells may share a long one, which is looked through once. */
function blankTest(): (text: SheetCell) => boolean {
  const long = new Map<SheetCell, boolean>();
  return (text) => {
    if (typeof text === 'number') return false;
    const isBlank = long.get(text) ?? text.trim() === '';
    // Short texts are cheap to trim again, so only long ones take up room in the map.
    if (text.length > 100) long.set(text, isBlank);
    return isBlank;
  };
}

/** A text, or a number where the sheet has one. */
export type SheetCell = string | number;

/** The rows that hold any text, in order and all equally wide. */
export async function readRows(blocks: AsyncIterable<string>, strings: string[]): Promise<SheetCell[][]> {
  const rows = new Map<number, SheetCell[]>();
  let lastRow = 0;
  let width = 0;
  let cellsRead = 0;
  const isBlank = blankTest();

  for await (const block of blocks) {
    for (let found = findRow(block, 0); found; found = findRow(block, found.end)) {
      const rowNumber = Number(REFERENCE.exec(found.attributes)?.[1] ?? lastRow + 1);
      // Written as a negation so that NaN, from a reference that is no number, is refused as well.
      if (!(rowNumber >= 1 && rowNumber <= MAX_ROWS)) throw readError('beyondSheet');
      lastRow = rowNumber;

      const row = readCells(found.content, strings);
      width = Math.max(width, row.width);
      cellsRead += row.texts.length;
      if (cellsRead > MAX_CELLS) throw readError('tooLarge');
      // A later row with the same number replaces the earlier one, and a blank one removes it.
      if (row.texts.some((text) => !isBlank(text))) rows.set(rowNumber, row.texts);
      else rows.delete(rowNumber);
    }
  }

  const kept = [...rows].sort(([a], [b]) => a - b).map(([, texts]) => texts);
  return padRows(kept, width);
}

function readCells(xml: string, strings: string[]): { texts: SheetCell[]; width: number } {
  const texts: SheetCell[] = [];
  let width = 0;
  for (let cell = findCell(xml, 0); cell; cell = findCell(xml, cell.end)) {
    // Without a usable reference the cell follows the furthest column so far: after C1 the width
    // is 3, so the next cell gets index 3, column D.
    const column = columnIndex(REFERENCE.exec(cell.attributes)?.[1] ?? '') ?? width;
    if (column >= MAX_COLUMNS) throw readError('beyondSheet');
    width = Math.max(width, column + 1);

    const text = cellText(cell, strings);
    // A cell may be there for its colour alone: the row grows only for texts.
    if (text === '' && column >= texts.length) continue;
    // Fills skipped columns, so that the index in the array stays the column.
    while (texts.length < column) texts.push('');
    texts[column] = text;
  }
  return { texts, width };
}

function cellText(cell: XmlElement, strings: string[]): SheetCell {
  const type = TYPE.exec(cell.attributes)?.[1];
  if (type === 'inlineStr') return unescapeXml(findText(cell.content, 0)?.content ?? '');
  const value = unescapeXml(findValue(cell.content, 0)?.content ?? '');
  // Cells without a type hold numbers; whatever does not parse as one stays text.
  if (type === undefined || type === 'n') return value.trim() === '' ? '' : numberOr(value);
  if (type !== 's') return value;
  // Number('') is 0, so a blank index would otherwise fetch the first shared text.
  return value.trim() === '' ? '' : (strings[Number(value)] ?? '');
}

function numberOr(text: string): SheetCell {
  const number = Number(text);
  // Keeps a text such as '1e999', which would turn into Infinity.
  return Number.isFinite(number) ? number : text;
}

function padRows(rows: SheetCell[][], width: number): SheetCell[][] {
  // One coloured cell far to the right would make every row thousands of cells wide.
  const target =
    rows.length * width <= MAX_CELLS ? width : rows.reduce((most, row) => Math.max(most, row.length), 0);
  // Even without columns that are only formatted, the padded table may exceed the limit, so this
  // is checked before any cell is added.
  if (rows.length * target > MAX_CELLS) throw readError('tooLarge');
  for (const row of rows) while (row.length < target) row.push('');
  return rows;
}
