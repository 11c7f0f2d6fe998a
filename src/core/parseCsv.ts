function separatorOf(text: string): { separator: string; start: number } {
  const [named, sign] = /^sep=(.)\r?\n/i.exec(text) ?? [];
  if (named && sign) return { separator: sign, start: named.length };
  // A title may stand above the table, in a line without separators.
  const [line = ''] = /^.*[,;\t].*$/m.exec(text) ?? [];
  const count = (sign: string) => line.split(sign).length - 1;
  const [commas, semicolons, tabs] = [count(','), count(';'), count('\t')];
  if (semicolons > commas && semicolons >= tabs) return { separator: ';', start: 0 };
  return { separator: tabs > commas && tabs > semicolons ? '\t' : ',', start: 0 };
}

/** Programs separate by semicolons where a comma begins the fraction: "1,125" is not a thousand there. */
export const hasDecimalCommas = (text: string) => separatorOf(text).separator === ';';

/** The rows of a text file of cells, whichever separator its program writes; blank rows are left out. */
export function parseCsv(file: string): string[][] {
  const text = file.replace(/^\uFEFF/, '');
  const { separator, start } = separatorOf(text);
  const rows: string[][] = [];
  let row: string[] = [];
  let cell = '';
  let quoted = false;
  const endCell = () => {
    row.push(cell);
    cell = '';
  };
  const endRow = () => {
    endCell();
    rows.push(row);
    row = [];
  };
  for (let at = start; at < text.length; at++) {
    const sign = text[at]!;
    if (quoted) {
      if (sign !== '"') cell += sign;
      else if (text[at + 1] === '"') {
        cell += '"';
        at += 1;
      } else quoted = false;
    } else if (sign === '"') quoted = true;
    else if (sign === separator) endCell();
    else if (sign === '\n') endRow();
    else if (sign !== '\r') cell += sign;
  }
  if (cell !== '' || row.length > 0) endRow();
  return rows.filter((cells) => cells.some((one) => one.trim() !== ''));
}
