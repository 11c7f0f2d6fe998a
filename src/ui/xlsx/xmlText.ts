/**
 * Escapes text for XML and resolves the references in text read from it. Both directions test for
 * special characters first and return ordinary text unchanged. Characters that XML forbids are
 * dropped on writing.
 */
const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&apos;',
};

/** The marks of XML, and whatever it forbids: one such character would make the whole file unreadable. */
const SPECIAL = /[&<>"']|[^\t\n\r -\ud7ff\ue000-\ufffd\u{10000}-\u{10ffff}]/u;
/**
 * Kept apart from SPECIAL because a global pattern remembers its position between calls of test
 * and could miss a match.
 */
const SPECIALS = new RegExp(SPECIAL, 'gu');

export function escapeXml(text: string): string {
  return SPECIAL.test(text) ? text.replace(SPECIALS, (character) => ESCAPES[character] ?? '') : text;
}

const CHARACTERS: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&apos;': "'",
  '&amp;': '&',
};
const REFERENCES = /&(?:lt|gt|quot|apos|amp|#[0-9]+|#x[0-9a-fA-F]+);/g;

export function unescapeXml(text: string): string {
  // One pass only, so '&amp;lt;' becomes '&lt;' and not '<'.
  return text.includes('&') ? text.replace(REFERENCES, characterOf) : text;
}

function characterOf(reference: string): string {
  const known = CHARACTERS[reference];
  if (known) return known;
  const hexadecimal = reference[2] === 'x';
  const code = Number.parseInt(reference.slice(hexadecimal ? 3 : 2), hexadecimal ? 16 : 10);
  // String.fromCodePoint throws above 0x10ffff, so such a reference stays as written.
  return code <= 0x10ffff ? String.fromCodePoint(code) : reference;
}
