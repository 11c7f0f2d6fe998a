import { fitLines, withoutControlCodes } from '#printing/printedText.ts';

const SUBSTITUTES: Record<string, string> = {
  '—': '-',
  '–': '-',
  '‘': "'",
  '’': "'",
  '“': '"',
  '”': '"',
  '…': '...',
  '•': '*',
  '·': '*',
  '×': 'x',
};

/** One character per byte, whatever the text holds. */
export function toSingleBytes(text: string): string {
  if (/^[ -~]*$/.test(text)) return text;
  return withoutControlCodes(text).replace(
    /[·×\u0100-\uffff]/g,
    (character) => SUBSTITUTES[character] ?? '?',
  );
}

export interface PrinterBitmap {
  widthBytes: number;
  heightDots: number;
  /** One character per byte; rows top to bottom, the leftmost dot in the highest bit, 1 is black. */
  bytes: string;
}

/** An ESC/POS job, kept as a text of one character per byte: that is what base64 is made from. */
export class EscPosBuilder {
  #job = '';
  readonly width: number;

  constructor(width = 32) {
    this.width = width;
  }

  #command(...codes: number[]): this {
    this.#job += String.fromCharCode(...codes);
    return this;
  }

  initialise(): this {
    return this.#command(0x1b, 0x40);
  }

  align(side: 'left' | 'center' | 'right'): this {
    return this.#command(0x1b, 0x61, side === 'center' ? 1 : side === 'right' ? 2 : 0);
  }

  bold(on: boolean): this {
    return this.#command(0x1b, 0x45, on ? 1 : 0);
  }

  raster({ widthBytes, heightDots, bytes }: PrinterBitmap): this {
    this.#command(0x1d, 0x76, 0x30, 0);
    this.#command(widthBytes & 0xff, widthBytes >> 8, heightDots & 0xff, heightDots >> 8);
    this.#job += bytes;
    return this;
  }

  text(text: string): this {
    this.#job += toSingleBytes(text);
    return this;
  }

  line(text = ''): this {
    return this.text(text).#command(0x0a);
  }

  /** Left to itself, a printer breaks a long text in the middle of a word. */
  paragraph(text: string): this {
    for (const piece of fitLines(text, this.width)) this.line(piece);
    return this;
  }

  leftRight(left: string, right: string): this {
    const [start, end] = [withoutControlCodes(left), withoutControlCodes(right)];
    return this.line(start + ' '.repeat(Math.max(1, this.width - start.length - end.length)) + end);
  }

  divider(character = '-'): this {
    return this.line(character.repeat(this.width));
  }

  feed(lines: number): this {
    return this.#command(0x1b, 0x64, lines);
  }

  cut(): this {
    return this.#command(0x1d, 0x56, 0);
  }

  toBase64(): string {
    return btoa(this.#job);
  }
}
