/** Spreadsheets take some texts for a formula. A cell that came from a name must not be one. */
export const withoutFormula = (text: string) => (/^[=+\-@\t\r]/.test(text) ? `'${text}` : text);

export function csvCell(value: unknown): string {
  if (value === null || value === undefined) return '';
  const text = typeof value === 'string' ? withoutFormula(value) : String(value);
  return /["\n\r,]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/** A file that spreadsheets open with the right letters, thanks to the mark at its beginning. */
export function csvFile(rows: unknown[][]): Blob {
  const text = rows.map((row) => row.map(csvCell).join(',')).join('\r\n');
  return new Blob([`\uFEFF${text}`], { type: 'text/csv;charset=utf-8;' });
}
