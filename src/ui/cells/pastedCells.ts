/** The cells of a block copied from a spreadsheet, row by row; undefined for an ordinary text. */
export function pastedCells(text: string): string[][] | undefined {
  if (!/[\t\n]/.test(text)) return undefined;
  const lines = text.replaceAll('\r', '').split('\n');
  if (lines.at(-1) === '') lines.pop();
  return lines.map((line) => line.split('\t').map((cell) => cell.trim()));
}

interface Layout<Row, Field> {
  /** The cell that the block was pasted into. */
  row: number;
  col: number;
  /** What the columns hold. */
  fields: readonly Field[];
  newRow: () => Row;
}

/** Lays a pasted block out over rows that are being typed; those that are missing are added. */
export function layOutCells<Field extends string, Row extends Record<Field, string>>(
  rows: Row[],
  cells: string[][],
  { row, col, fields, newRow }: Layout<Row, Field>,
): Row[] {
  const missing = Math.max(0, row + cells.length - rows.length);
  return [...rows, ...Array.from({ length: missing }, newRow)].map((old, index) => {
    const line = cells[index - row];
    if (!line) return old;
    const changed = fields.flatMap((field, at) => {
      const text = line[at - col];
      return text === undefined ? [] : [[field, text]];
    });
    return { ...old, ...Object.fromEntries(changed) };
  });
}
