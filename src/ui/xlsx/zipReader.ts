import { crc32 } from '#ui/xlsx/crc32.ts';
import { readError } from '#ui/xlsx/readErrors.ts';

export interface ZipEntry {
  data: Uint8Array<ArrayBuffer>;
  deflated: boolean;
  encrypted: boolean;
  crc: number;
  /** As the archive states it, which may be wrong. */
  size: number;
}

const END_SIGNATURE = 0x06054b50;
const END_LENGTH = 22;
const HEADER_SIGNATURE = 0x02014b50;
const HEADER_LENGTH = 46;
const LOCAL_HEADER_LENGTH = 30;
const CHUNK_LENGTH = 64 * 1024;
/** A workbook has some dozens of parts, and one for each picture. */
const MAX_ENTRIES = 10_000;

/** Old spreadsheets, and new ones with a password, are no archives but begin with these bytes. */
const COMPOUND_FILE = [0xd0, 0xcf, 0x11, 0xe0];

export function listZipEntries(bytes: Uint8Array<ArrayBuffer>): Map<string, ZipEntry> {
  if (COMPOUND_FILE.every((byte, index) => bytes[index] === byte)) throw readError('locked');
  // Bytes beyond the end count as 0.
  const u16 = (at: number) => (bytes[at] ?? 0) | ((bytes[at + 1] ?? 0) << 8);
  const u32 = (at: number) => u16(at) + u16(at + 2) * 0x10000;

  let end = bytes.length - END_LENGTH;
  while (end >= 0 && !(bytes[end] === 0x50 && u32(end) === END_SIGNATURE)) end--;
  if (end < 0) throw readError('notAnArchive');

  const decoder = new TextDecoder();
  const entries = new Map<string, ZipEntry>();
  const count = u16(end + 10);
  if (count > MAX_ENTRIES) throw readError('tooLarge');
  let at = u32(end + 16);
  for (let i = 0; i < count && u32(at) === HEADER_SIGNATURE; i++) {
    const nameEnd = at + HEADER_LENGTH + u16(at + 28);
    const local = u32(at + 42);
    const start = local + LOCAL_HEADER_LENGTH + u16(local + 26) + u16(local + 28);
    entries.set(decoder.decode(bytes.subarray(at + HEADER_LENGTH, nameEnd)), {
      data: bytes.subarray(start, start + u32(at + 20)),
      deflated: u16(at + 10) === 8,
      encrypted: (u16(at + 8) & 1) === 1,
      crc: u32(at + 16),
      size: u32(at + 24),
    });
    at = nameEnd + u16(at + 30) + u16(at + 32);
  }
  // Parts that share their bytes would unpack to far more than the file could hold.
  const packed = [...entries.values()].reduce((total, { data }) => total + data.length, 0);
  if (packed > bytes.length) throw readError('damaged');
  return entries;
}

/** The entry's content, piece by piece, so that a huge one never stands in memory as a whole. */
export async function* unpackEntry(entry: ZipEntry): AsyncGenerator<Uint8Array> {
  if (entry.encrypted) throw readError('locked');
  let crc = 0;
  for await (const chunk of entry.deflated ? inflate(entry.data) : slices(entry.data)) {
    crc = crc32(chunk, crc);
    yield chunk;
  }
  // Some programs leave the checksum out.
  if (entry.crc !== 0 && entry.crc !== crc) throw readError('damaged');
}

async function* inflate(data: Uint8Array<ArrayBuffer>): AsyncGenerator<Uint8Array> {
  const reader = new Blob([data]).stream().pipeThrough(new DecompressionStream('deflate-raw')).getReader();
  try {
    while (true) {
      const { done, value } = await reader.read().catch((cause) => {
        throw readError('damaged', cause);
      });
      if (done) return;
      yield value;
    }
  } finally {
    // Stops inflating when the reader of these pieces has given up.
    await reader.cancel().catch(() => {});
  }
}

function* slices(data: Uint8Array): Generator<Uint8Array> {
  for (let at = 0; at < data.length; at += CHUNK_LENGTH) yield data.subarray(at, at + CHUNK_LENGTH);
}
