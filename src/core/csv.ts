/** What spreadsheets take for a formula. A cell that came from a name must not be one. */
const FORMULA = /^[=+\-@\t\r]/;

export function csvCell(value: unknown): string {
  if (value === null || value === undefined) return '';
  const text = typeof value === 'string' && FORMULA.test(value) ? `'${value}` : String(value);
  return /["\n\r,]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** A file that spreadsheets open with the right letters, thanks to the mark at its beginning. */
export function csvFile(rows: unknown[][]): Blob {
  const text = rows.map((row) => row.map(csvCell).join(',')).join('\r\n');
  return new Blob([`\uFEFF${text}`], { type: 'text/csv;charset=utf-8;' });
}
