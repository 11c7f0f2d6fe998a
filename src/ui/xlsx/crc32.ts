const TABLE = Uint32Array.from({ length: 256 }, (_, index) => {
  let value = index;
  for (let bit = 0; bit < 8; bit++) value = value & 1 ? (value >>> 1) ^ 0xedb88320 : value >>> 1;
  return value;
});

/** The CRC-32 of ZIP files. To go on from earlier bytes, pass the result for those as `previous`. */
export function crc32(bytes: Uint8Array, previous = 0): number {
  let register = ~previous;
  for (let i = 0; i < bytes.length; i++) {
    register = TABLE[(register ^ bytes[i]!) & 0xff]! ^ (register >>> 8);
  }
  return ~register >>> 0;
}
