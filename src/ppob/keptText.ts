/** The text by which a row is searched for, made once: thousands of rows are asked for it at every letter. */
export function keptText<Row extends object>(textOf: (row: Row) => string): (row: Row) => string {
  const texts = new WeakMap<Row, string>();
  return (row) => {
    const kept = texts.get(row);
    if (kept !== undefined) return kept;
    const text = textOf(row).toLowerCase();
    texts.set(row, text);
    return text;
  };
}
