/** Cuts a text into pieces of at most `limit` characters, after a space, "/" or "-" where one is near. */
export function wrapText(text: string, limit: number): string[] {
  const pieces: string[] = [];
  for (const paragraph of text.trim().split(/\r\n|\r|\n/)) {
    let rest = paragraph.trim();
    while (rest.length > limit) {
      const head = rest.slice(0, limit);
      const lastBreak = Math.max(head.lastIndexOf(' '), head.lastIndexOf('/'), head.lastIndexOf('-'));
      const cut = lastBreak >= limit / 2 ? lastBreak + 1 : limit;
      pieces.push(rest.slice(0, cut).trimEnd());
      rest = rest.slice(cut).trimStart();
    }
    if (rest !== '') pieces.push(rest);
  }
  return pieces;
}

/** A text line by line, as it was written; only a line that is too long is broken at words. */
export function fitLines(text: string, columns: number): string[] {
  return text
    .split(/\r\n|\r|\n/)
    .flatMap((line) => (line.length <= columns ? [line] : wrapText(line, columns)));
}

/** An item's note on lines of `width` columns, indented under the item. */
export function noteLines(note: string | null | undefined, width: number): string[] {
  return wrapText(note ?? '', Math.max(8, width - 4)).map(
    (piece, index) => (index === 0 ? '  * ' : '    ') + piece,
  );
}

/** Control codes are printer commands: a name or note that carries one could cut paper or open the drawer. */
export function withoutControlCodes(text: string): string {
  return text.replace(/[^\n\u0020-\u007e\u0080-\uffff]/g, '');
}

/** For the text of a paper. Quotes stay as they are: attributes need the one in `core/escapeHtml.ts`. */
export function escapeHtml(text: string): string {
  return withoutControlCodes(text).replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
}
