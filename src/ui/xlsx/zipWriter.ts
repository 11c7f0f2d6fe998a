import { crc32 } from '#ui/xlsx/crc32.ts';

const UTF8_NAMES = 0x0800;
/** 1 January 2020, so that the same table always gives the same file. */
const MODIFIED_DATE = 0x5021;

const encoder = new TextEncoder();

/** One file of an archive, filled text by text and stored without compression. */
export interface ZipFile {
  name: string;
  chunks: Uint8Array<ArrayBuffer>[];
  size: number;
  crc: number;
}

export function createZipFile(name: string, text = ''): ZipFile {
  const file: ZipFile = { name, chunks: [], size: 0, crc: 0 };
  appendText(file, text);
  return file;
}

export function appendText(file: ZipFile, text: string): void {
  const bytes = encoder.encode(text);
  file.chunks.push(bytes);
  file.size += bytes.length;
  file.crc = crc32(bytes, file.crc);
}

/** The archive's bytes, in pieces to be joined in this order. */
export function packZip(files: ZipFile[]): Uint8Array<ArrayBuffer>[] {
  const body: Uint8Array<ArrayBuffer>[] = [];
  const directory: Uint8Array<ArrayBuffer>[] = [];
  let offset = 0;
  let directorySize = 0;

  for (const file of files) {
    const name = encoder.encode(file.name);
    // Both headers share these fields.
    const common: Field[] = [
      [2, 20], // version needed
      [2, UTF8_NAMES],
      [2, 0], // stored
      [2, 0], // time
      [2, MODIFIED_DATE],
      [4, file.crc],
      [4, file.size],
      [4, file.size],
      [2, name.length],
      [2, 0], // extra field
    ];
    const local = record([[4, 0x04034b50], ...common]);
    const central = record([
      [4, 0x02014b50],
      [2, 20], // version made by
      ...common,
      [2, 0], // comment
      [2, 0], // disk
      [2, 0], // internal attributes
      [4, 0], // external attributes
      [4, offset],
    ]);
    body.push(local, name, ...file.chunks);
    directory.push(central, name);
    offset += local.length + name.length + file.size;
    directorySize += central.length + name.length;
  }

  const end = record([
    [4, 0x06054b50],
    [2, 0], // this disk
    [2, 0], // disk of the directory
    [2, files.length],
    [2, files.length],
    [4, directorySize],
    [4, offset],
    [2, 0], // comment
  ]);
  return [...body, ...directory, end];
}

type Field = [width: 2 | 4, value: number];

function record(fields: Field[]): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(fields.reduce((total, [width]) => total + width, 0));
  const view = new DataView(bytes.buffer);
  let position = 0;
  for (const [width, value] of fields) {
    if (width === 2) view.setUint16(position, value, true);
    else view.setUint32(position, value, true);
    position += width;
  }
  return bytes;
}
