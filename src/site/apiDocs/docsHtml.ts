import { escapeHtml } from '#core/escapeHtml.ts';

/** A line of documentation; what stands between backquotes is code. */
export function docTextHtml(text: string): string {
  return escapeHtml(text).replace(/`([^`]+)`/g, '<code>$1</code>');
}

const span = (kind: string, text: string) => `<span class="dr-${kind}">${text}</span>`;
const isComment = (text: string) => text.startsWith('/*') && text.endsWith('*/');

function wrapped(open: string, parts: string[], close: string, depth: number): string {
  if (parts.length === 0) return open + close;
  const indent = '  '.repeat(depth);
  return `${open}\n${parts.map((part) => `${indent}  ${part}`).join(',\n')}\n${indent}${close}`;
}

/** JSON as indented markup with a class for each kind of value. */
export function renderJsonHtml(value: unknown, depth = 0): string {
  if (value === null || value === undefined) return span('null', 'null');
  if (typeof value === 'boolean') return span('bool', String(value));
  if (typeof value === 'number') return span('num', String(value));
  if (typeof value === 'string')
    return isComment(value) ? span('comment', escapeHtml(value)) : span('str', `"${escapeHtml(value)}"`);
  if (Array.isArray(value)) {
    const parts = value.map((one) => renderJsonHtml(one, depth + 1));
    return wrapped('[', parts, ']', depth);
  }
  const members = Object.entries(value).map(
    ([key, one]) => `${span('key', `"${escapeHtml(key)}"`)}: ${renderJsonHtml(one, depth + 1)}`,
  );
  return wrapped('{', members, '}', depth);
}
