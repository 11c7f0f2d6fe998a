import { readError } from '#ui/xlsx/readErrors.ts';

export interface XmlElement {
  attributes: string;
  content: string;
  /** Where the text after the element begins. */
  end: number;
}

const BLOCK_LENGTH = 64 * 1024;
/** A row of 16,384 cells takes some 2 MB. */
const MAX_ELEMENT_LENGTH = 32 * 1024 * 1024;
const ROOT_PREFIX = /<([\w.-]+:)?[\w.-]+[\s/>]/;

/**
 * The text of an XML file in blocks that cut no element of that name in two. Some programs put a namespace
 * prefix before every name; it is taken off.
 */
export async function* xmlBlocks(chunks: AsyncIterable<Uint8Array>, name: string): AsyncGenerator<string> {
  const decoder = new TextDecoder();
  let prefix: string | undefined;
  let waiting: string[] = [];
  let waitingLength = 0;
  let fresh = '';

  const takeBlock = (rest: string) => {
    const block = waiting.join('') + rest;
    return prefix ? block.replaceAll(`<${prefix}`, '<').replaceAll(`</${prefix}`, '</') : block;
  };

  for await (const chunk of chunks) {
    fresh += decoder.decode(chunk, { stream: true });
    if (fresh.length < BLOCK_LENGTH) continue;
    prefix ??= prefixOf(fresh);
    const cut = fresh.lastIndexOf(`<${prefix}${name}`);
    if (cut !== -1) {
      yield takeBlock(fresh.slice(0, cut));
      fresh = fresh.slice(cut);
      waiting = [];
      waitingLength = 0;
    }
    waiting.push(fresh);
    waitingLength += fresh.length;
    if (waitingLength > MAX_ELEMENT_LENGTH) throw readError('tooLarge');
    fresh = '';
  }
  fresh += decoder.decode();
  prefix ??= prefixOf(fresh);
  yield takeBlock(fresh);
}

function prefixOf(xml: string): string {
  return ROOT_PREFIX.exec(xml)?.[1] ?? '';
}

/** Makes the function that finds the next element of that name, at any depth, from a position on. */
export function elementFinder(name: string): (xml: string, from: number) => XmlElement | undefined {
  const startTag = `<${name}`;
  const endTag = `</${name}>`;
  return (xml, from) => {
    let start = xml.indexOf(startTag, from);
    while (start !== -1 && !endsName(xml.charCodeAt(start + startTag.length))) {
      start = xml.indexOf(startTag, start + startTag.length);
    }
    if (start === -1) return undefined;
    const nameEnd = start + startTag.length;
    const tagEnd = xml.indexOf('>', nameEnd);
    if (tagEnd === -1) throw readError('damaged');
    if (xml.charCodeAt(tagEnd - 1) === SLASH) {
      return { attributes: xml.slice(nameEnd, tagEnd - 1), content: '', end: tagEnd + 1 };
    }
    const contentEnd = xml.indexOf(endTag, tagEnd);
    if (contentEnd === -1) throw readError('damaged');
    return {
      attributes: xml.slice(nameEnd, tagEnd),
      content: xml.slice(tagEnd + 1, contentEnd),
      end: contentEnd + endTag.length,
    };
  };
}

const SLASH = 47;
const GREATER = 62;

function endsName(code: number): boolean {
  return code <= 32 || code === SLASH || code === GREATER;
}
