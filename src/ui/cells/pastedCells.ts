/** The cells of a block copied from a spreadsheet, row by row; undefined for an ordinary text. */
export function pastedCells(text: string): string[][] | undefined {
  if (!/[\t\n]/.test(text)) return undefined;
  const lines = text.replaceAll('\r', '').split('\n');
  if (lines.at(-1) === '') lines.pop();
  return lines.map((line) => line.split('\t').map((cell) => cell.trim()));
}
