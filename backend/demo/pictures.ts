import { crc32, deflateSync } from 'node:zlib';

// Product pictures in one flat style: a soft tile, a shadow, and a shape in the product's own colours.

/** Mixes a colour with another; 0 keeps the first. */
function mix(from: string, to: string, share: number): string {
  const part = (colour: string, at: number) => Number.parseInt(colour.slice(at, at + 2), 16);
  const channel = (at: number) => Math.round(part(from, at) * (1 - share) + part(to, at) * share);
  return `#${[1, 3, 5].map((at) => channel(at).toString(16).padStart(2, '0')).join('')}`;
}

interface Paint {
  main: string;
  dark: string;
  light: string;
  accent: string;
}

const shine =
  '<path d="M46 46v34" stroke="#fff" stroke-opacity=".45" stroke-width="4" stroke-linecap="round"/>';
const steam =
  '<path d="M50 36c-4-5 4-8 0-14M62 36c-4-5 4-8 0-14M74 36c-4-5 4-8 0-14" fill="none" stroke="#fff" stroke-width="3.5" stroke-linecap="round" opacity=".9"/>';

const shapes = {
  bottle: ({ main, dark, accent }: Paint) => `
    <rect x="52" y="16" width="16" height="10" rx="3" fill="${accent}"/>
    <path d="M54 26h12v8c0 6 12 9 12 21v40a6 6 0 0 1-6 6H48a6 6 0 0 1-6-6V55c0-12 12-15 12-21z" fill="${main}"/>
    <path d="M42 58h36v22H42z" fill="#fff"/><path d="M42 62h36v4H42zM42 72h36v4H42z" fill="${accent}" opacity=".85"/>
    <path d="M72 40c4 4 6 8 6 15v40a6 6 0 0 1-6 6h-4V55z" fill="${dark}" opacity=".25"/>${shine}`,
  can: ({ main, dark, light, accent }: Paint) => `
    <path d="M41 30l5-8h28l5 8v62l-5 8H46l-5-8z" fill="${main}"/><path d="M46 22h28l5 8H41z" fill="#D9DEE8"/>
    <path d="M41 92h38l-5 8H46z" fill="#C4CBD8"/><circle cx="60" cy="60" r="13" fill="${light}"/>
    <path d="M53 64c4-10 10-2 14-10" stroke="${accent}" stroke-width="4" fill="none" stroke-linecap="round"/>
    <path d="M72 30h7v62h-7z" fill="${dark}" opacity=".3"/>${shine}`,
  cup: ({ main, light, accent }: Paint) => `
    <path d="M37 38h46l-6 58a6 6 0 0 1-6 5H49a6 6 0 0 1-6-5z" fill="${light}"/>
    <path d="M39 56h42l-4 40a6 6 0 0 1-6 5H49a6 6 0 0 1-6-5z" fill="${main}"/>
    <rect x="33" y="31" width="54" height="9" rx="4.5" fill="${accent}"/><path d="M64 31l6-16" stroke="${accent}" stroke-width="5" stroke-linecap="round"/>
    <rect x="49" y="62" width="11" height="11" rx="3" fill="#fff" opacity=".55"/><rect x="62" y="72" width="11" height="11" rx="3" fill="#fff" opacity=".4"/>`,
  mug: ({ main, light, accent }: Paint) => `${steam}
    <path d="M82 56h6a10 10 0 0 1 0 22h-8" fill="none" stroke="${light}" stroke-width="7"/>
    <path d="M34 46h50v32a18 18 0 0 1-18 18H52a18 18 0 0 1-18-18z" fill="${light}"/>
    <ellipse cx="59" cy="47" rx="25" ry="7" fill="${main}"/><path d="M44 66h30" stroke="${accent}" stroke-width="5" stroke-linecap="round"/>`,
  noodles: ({ main, dark, light, accent }: Paint) => `
    <path d="M30 28l4-5 5 5 5-5 5 5 5-5 5 5 5-5 5 5 5-5 5 5 5-5 6 5v66l-6 5-5-5-5 5-5-5-5 5-5-5-5 5-5-5-5 5-5-5-5 5-4-5z" fill="${main}"/>
    <path d="M30 34h60v7H30zM30 84h60v6H30z" fill="${dark}" opacity=".35"/>
    <path d="M40 62h40a20 18 0 0 1-40 0z" fill="#fff"/>
    <path d="M43 61c2-9 7-9 8 0 1-12 8-12 9 0 1-12 8-12 9 0 1-9 6-9 8 0z" fill="${light}" stroke="${accent}" stroke-width="2.5"/>`,
  snack: ({ main, dark, light, accent }: Paint) => `
    <path d="M36 22h48c-3 10 4 22 3 38s-5 28-3 40H36c2-12-2-24-3-40s6-28 3-38z" fill="${main}"/>
    <path d="M36 22h48l-1 7H37zM36 93h48v7H36z" fill="${dark}" opacity=".4"/>
    <circle cx="60" cy="66" r="17" fill="${light}"/>
    <ellipse cx="54" cy="65" rx="8" ry="6" fill="${accent}" transform="rotate(-25 54 65)"/>
    <ellipse cx="67" cy="70" rx="8" ry="6" fill="${accent}" opacity=".8" transform="rotate(20 67 70)"/>
    <path d="M45 42h30" stroke="#fff" stroke-width="6" stroke-linecap="round"/>`,
  box: ({ main, dark, light, accent }: Paint) => `
    <path d="M28 44l14-11h52L82 44z" fill="${light}"/><path d="M82 44l12-11v53L82 98z" fill="${dark}"/>
    <path d="M28 44h54v54H28z" fill="${main}"/><path d="M28 60h54v16H28z" fill="#fff"/>
    <path d="M35 68h26" stroke="${accent}" stroke-width="5" stroke-linecap="round"/><circle cx="73" cy="68" r="4" fill="${accent}"/>`,
  carton: ({ main, dark, light, accent }: Paint) => `
    <path d="M42 40l8-16h26l6 16z" fill="${light}"/><rect x="48" y="17" width="28" height="8" rx="2" fill="${accent}"/>
    <path d="M40 40h42v55a5 5 0 0 1-5 5H45a5 5 0 0 1-5-5z" fill="#fff"/>
    <path d="M40 64c12-10 28 8 42-2v33a5 5 0 0 1-5 5H45a5 5 0 0 1-5-5z" fill="${main}"/>
    <path d="M74 40h8v55a5 5 0 0 1-5 5h-3z" fill="${dark}" opacity=".2"/>`,
  sack: ({ main, dark, light, accent }: Paint) => `
    <path d="M42 32c-8 12-14 24-14 46 0 16 6 22 14 22h36c8 0 14-6 14-22 0-22-6-34-14-46z" fill="${main}"/>
    <path d="M42 32c4-5 2-9-2-14 12 4 28 4 40 0-4 5-6 9-2 14z" fill="${light}"/>
    <rect x="40" y="29" width="40" height="6" rx="3" fill="${accent}"/>
    <ellipse cx="60" cy="70" rx="19" ry="17" fill="#fff"/>
    <path d="M60 84V60M60 68c-7 0-9-5-9-9 6 0 9 4 9 9zM60 68c7 0 9-5 9-9-6 0-9 4-9 9zM60 78c-7 0-9-5-9-9 6 0 9 4 9 9zM60 78c7 0 9-5 9-9-6 0-9 4-9 9z" fill="${accent}" stroke="${accent}"/>
    <path d="M80 42c6 10 9 20 9 36 0 12-5 20-11 22h-4c8-6 10-34 6-58z" fill="${dark}" opacity=".2"/>`,
  eggs: ({ main, dark, light, accent }: Paint) => `
    <ellipse cx="42" cy="58" rx="14" ry="18" fill="${main}"/><ellipse cx="78" cy="58" rx="14" ry="18" fill="${main}"/>
    <ellipse cx="60" cy="54" rx="15" ry="20" fill="${light}"/><path d="M53 44c2-4 5-5 7-5" stroke="#fff" stroke-width="4" fill="none" stroke-linecap="round"/>
    <path d="M22 66h76l-7 27a7 7 0 0 1-7 5H36a7 7 0 0 1-7-5z" fill="${accent}"/>
    <path d="M36 66a12 12 0 0 0 12 0 12 12 0 0 0 12 0 12 12 0 0 0 12 0 12 12 0 0 0 12 0" fill="none" stroke="${dark}" stroke-width="3" opacity=".4"/>`,
  soap: ({ main, dark, light, accent }: Paint) => `
    <rect x="26" y="52" width="68" height="40" rx="15" fill="${dark}"/><rect x="26" y="46" width="68" height="40" rx="15" fill="${main}"/>
    <rect x="37" y="55" width="46" height="22" rx="9" fill="${light}"/><path d="M48 66h24" stroke="${accent}" stroke-width="5" stroke-linecap="round"/>
    <circle cx="40" cy="32" r="8" fill="#fff" opacity=".9"/><circle cx="57" cy="24" r="5" fill="#fff" opacity=".8"/><circle cx="72" cy="34" r="6" fill="#fff" opacity=".85"/>`,
  pump: ({ main, dark, light, accent }: Paint) => `
    <path d="M60 30V18H44" fill="none" stroke="${accent}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>
    <rect x="49" y="28" width="22" height="10" rx="3" fill="${accent}"/>
    <path d="M46 38h28c7 3 10 8 10 16v40a7 7 0 0 1-7 7H43a7 7 0 0 1-7-7V54c0-8 3-13 10-16z" fill="${main}"/>
    <path d="M74 38c7 3 10 8 10 16v40a7 7 0 0 1-7 7h-5c4-20 4-44 2-63z" fill="${dark}" opacity=".25"/>
    <ellipse cx="59" cy="72" rx="14" ry="17" fill="${light}"/><path d="M59 62c6 8 8 10 8 14a8 8 0 0 1-16 0c0-4 2-6 8-14z" fill="${accent}"/>`,
  jar: ({ main, dark, light, accent }: Paint) => `
    <rect x="40" y="22" width="40" height="12" rx="4" fill="${accent}"/>
    <path d="M42 34h36c6 3 9 7 9 13v45a9 9 0 0 1-9 9H42a9 9 0 0 1-9-9V47c0-6 3-10 9-13z" fill="${main}"/>
    <path d="M33 56h54v26H33z" fill="${light}"/><path d="M46 69h28" stroke="${accent}" stroke-width="5" stroke-linecap="round"/>
    <path d="M78 34c6 3 9 7 9 13v45a9 9 0 0 1-9 9h-4V34z" fill="${dark}" opacity=".2"/>`,
  sachet: ({ main, dark, light, accent }: Paint) => `
    <g transform="rotate(-8 60 60)"><path d="M38 20h44v80H38z" fill="${main}"/><path d="M38 20h44v9H38zM38 91h44v9H38z" fill="${dark}" opacity=".45"/>
    <circle cx="60" cy="54" r="15" fill="${light}"/><path d="M52 50h14v7a7 7 0 0 1-14 0zM66 51h3a3 3 0 0 1 0 6h-3" fill="${accent}" stroke="${accent}"/>
    <path d="M47 78h26" stroke="#fff" stroke-width="5" stroke-linecap="round"/></g>`,
  packet: ({ main, dark, light, accent }: Paint) => `
    <path d="M36 22h48v78H36z" fill="${main}"/><path d="M36 22h48v8H36zM36 92h48v8H36z" fill="${dark}" opacity=".45"/>
    <circle cx="60" cy="60" r="17" fill="${light}"/><path d="M60 47c7 9 10 12 10 17a10 10 0 0 1-20 0c0-5 3-8 10-17z" fill="${accent}"/>
    <path d="M46 84h28" stroke="#fff" stroke-width="4" stroke-linecap="round"/>`,
  tub: ({ main, dark, light, accent }: Paint) => `
    <path d="M34 36h52l-7 60a6 6 0 0 1-6 5H47a6 6 0 0 1-6-5z" fill="${main}"/><rect x="30" y="28" width="60" height="10" rx="4" fill="${light}"/>
    <path d="M82 28l8-7" stroke="${light}" stroke-width="5" stroke-linecap="round"/><path d="M36 52h48l-3 26H39z" fill="#fff"/>
    <path d="M44 70c2-9 8-9 9 0 1-11 8-11 9 0 1-11 8-11 9 0 1-8 6-8 7 0" fill="none" stroke="${accent}" stroke-width="4" stroke-linecap="round"/>
    <path d="M78 38h8l-7 58a6 6 0 0 1-6 5h-3z" fill="${dark}" opacity=".2"/>`,
  bread: ({ main, dark, light }: Paint) => `
    <path d="M28 58c-8-16 6-28 20-26 8-6 20-6 28 0 12-2 24 10 16 26v32a7 7 0 0 1-7 7H35a7 7 0 0 1-7-7z" fill="${dark}"/>
    <path d="M34 58c-7-12 5-21 15-19 8-5 16-5 23 0 9-2 21 7 14 19v28a5 5 0 0 1-5 5H39a5 5 0 0 1-5-5z" fill="${light}"/>
    <path d="M46 56l8 8M62 52l8 8M50 74l8 8M68 72l6 6" stroke="${main}" stroke-width="4" stroke-linecap="round"/>`,
  bowl: ({ main, dark, light, accent }: Paint) => `${steam}
    <path d="M24 56h72c0 22-14 38-36 38S24 78 24 56z" fill="${main}"/><path d="M44 92h32l-3 7H47z" fill="${dark}"/>
    <ellipse cx="60" cy="56" rx="36" ry="11" fill="${light}"/><ellipse cx="50" cy="55" rx="9" ry="5" fill="${accent}"/>
    <ellipse cx="68" cy="58" rx="10" ry="4" fill="#fff"/><ellipse cx="68" cy="57" rx="4" ry="2.5" fill="#F6B93B"/>`,
  tube: ({ main, dark, light, accent }: Paint) => `
    <g transform="rotate(32 60 60)"><path d="M44 14h32l-5 66H49z" fill="${main}"/><path d="M43 10h34v8H43z" fill="${dark}"/>
    <rect x="51" y="80" width="18" height="15" rx="3" fill="${accent}"/><path d="M49 40h22l-1 18H50z" fill="${light}"/></g>`,
  tissue: ({ main, dark, light, accent }: Paint) => `
    <path d="M46 50c-2-14 6-10 8-24 8 8 14 2 20 12 4 6 0 10 0 14z" fill="#fff"/><path d="M58 50c0-8 4-8 5-14" stroke="#D9DEE8" stroke-width="3" fill="none"/>
    <rect x="24" y="48" width="72" height="46" rx="8" fill="${main}"/><path d="M24 80h72v6a8 8 0 0 1-8 8H32a8 8 0 0 1-8-8z" fill="${dark}" opacity=".35"/>
    <ellipse cx="60" cy="50" rx="20" ry="4" fill="${dark}"/><path d="M40 68h40" stroke="${light}" stroke-width="5" stroke-linecap="round"/><circle cx="84" cy="60" r="4" fill="${accent}"/>`,
  gas: ({ main, dark, light, accent }: Paint) => `
    <path d="M46 38v-12a5 5 0 0 1 5-5h18a5 5 0 0 1 5 5v12" fill="none" stroke="${dark}" stroke-width="7"/><rect x="55" y="26" width="10" height="12" fill="${accent}"/>
    <path d="M34 56c0-12 10-20 26-20s26 8 26 20v24c0 10-8 15-12 16H46c-4-1-12-6-12-16z" fill="${main}"/>
    <rect x="44" y="94" width="32" height="7" rx="2" fill="${dark}"/><path d="M34 60h52v16H34z" fill="${light}"/>
    <path d="M60 60c5 6 6 8 6 11a6 6 0 0 1-12 0c0-3 1-5 6-11z" fill="${accent}"/>`,
  phone: ({ main, dark, light, accent }: Paint) => `
    <rect x="38" y="16" width="44" height="86" rx="9" fill="${dark}"/><rect x="42" y="24" width="36" height="68" rx="3" fill="${light}"/>
    <path d="M50 70v-6M58 70V58M66 70V50" stroke="${main}" stroke-width="6" stroke-linecap="round"/><path d="M50 82h20" stroke="${accent}" stroke-width="5" stroke-linecap="round"/>`,
  onion: ({ main, dark, light }: Paint) => `
    <path d="M60 40c-2-10 2-16-2-24M60 40c2-8 6-12 10-18" stroke="#5B9A4A" stroke-width="5" fill="none" stroke-linecap="round"/>
    <path d="M60 36c4 10 30 14 30 38 0 16-14 24-30 24s-30-8-30-24c0-24 26-28 30-38z" fill="${main}"/>
    <path d="M60 40c-8 16-14 34-4 57M60 40c10 16 16 34 6 57" stroke="${dark}" stroke-width="3" fill="none" opacity=".55"/>
    <path d="M40 68c1-7 5-11 9-13" stroke="${light}" stroke-width="5" fill="none" stroke-linecap="round"/>`,
  printer: ({ main, dark, accent }: Paint) => `
    <path d="M42 20h36v34H42z" fill="#fff"/><path d="M49 30h22M49 38h22M49 46h13" stroke="#B9C2D6" stroke-width="4" stroke-linecap="round"/>
    <rect x="26" y="50" width="68" height="48" rx="10" fill="${main}"/><rect x="36" y="50" width="48" height="7" rx="3.5" fill="${dark}"/>
    <path d="M84 50a10 10 0 0 1 10 10v28a10 10 0 0 1-10 10h-6V57z" fill="${dark}" opacity=".25"/><circle cx="40" cy="80" r="5" fill="${accent}"/>`,
  scanner: ({ main, dark, accent }: Paint) => `
    <path d="M56 54h20l10 42a6 6 0 0 1-6 6H70a6 6 0 0 1-6-5z" fill="${dark}"/><path d="M30 28h46a12 12 0 0 1 12 12v8a10 10 0 0 1-10 10H38a10 10 0 0 1-10-8z" fill="${main}"/>
    <path d="M24 26h10v30H26z" fill="${accent}"/><path d="M22 36 8 28M22 42H6M22 48 8 56" stroke="${accent}" stroke-width="3" stroke-linecap="round"/>`,
  drawer: ({ main, dark, light, accent }: Paint) => `
    <rect x="20" y="40" width="80" height="30" rx="6" fill="${main}"/><path d="M14 66h92v24a8 8 0 0 1-8 8H22a8 8 0 0 1-8-8z" fill="${dark}"/>
    <path d="M22 66h76v6H22z" fill="${light}"/><circle cx="60" cy="86" r="5" fill="${accent}"/><path d="M30 52h26" stroke="${light}" stroke-width="4" stroke-linecap="round" opacity=".6"/>`,
  ice: ({ main, dark, light, accent }: Paint) => `
    <rect x="54" y="80" width="12" height="26" rx="6" fill="#E2B77C"/>
    <path d="M38 40a22 22 0 0 1 44 0v40a7 7 0 0 1-7 7H45a7 7 0 0 1-7-7z" fill="${main}"/>
    <path d="M38 40a22 22 0 0 1 44 0v12c-6 8-10-2-15 4s-9 2-14-2-9 6-15-2z" fill="${accent}"/>
    <path d="M72 58v18" stroke="${dark}" stroke-width="5" stroke-linecap="round" opacity=".3"/><path d="M47 42v-4a12 12 0 0 1 5-9" stroke="${light}" stroke-width="4" fill="none" stroke-linecap="round"/>`,
};

export type Shape = keyof typeof shapes;

/** A picture of a product as an SVG text. */
export function drawProduct(shape: Shape, main: string, accent: string): string {
  const paint = { main, accent, dark: mix(main, '#101426', 0.35), light: mix(main, '#FFFFFF', 0.72) };
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><rect width="120" height="120" fill="${mix(main, '#FFFFFF', 0.84)}"/><ellipse cx="60" cy="102" rx="34" ry="5" fill="${mix(main, '#101426', 0.4)}" opacity=".16"/>${shapes[shape](paint).replace(/\n\s*/g, '')}</svg>`;
}

/** A partner's mark: the awning and door of a warung. */
export function drawShopMark(colour: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="11" fill="${colour}"/><path d="M12 22v14a2 2 0 0 0 2 2h20a2 2 0 0 0 2-2V22M20 38V29h8v9" fill="none" stroke="#fff" stroke-width="3" stroke-linejoin="round"/><path d="M12 10h24l4 10a4 4 0 0 1-8 1 4 4 0 0 1-8 0 4 4 0 0 1-8 0 4 4 0 0 1-8-1z" fill="#fff"/></svg>`;
}

/** A picture that looks like a static payment code, for the demo only: no wallet can read it. */
export function drawPaymentCode(): string {
  let cells = '';
  for (let y = 0; y < 25; y++) {
    for (let x = 0; x < 25; x++) {
      const corner = (x < 8 || x > 16) && (y < 8 || (y > 16 && x < 8));
      if (!corner && (x * 7 + y * 13 + x * y * 3) % 5 < 2) cells += `M${x} ${y}h1v1h-1z`;
    }
  }
  for (const [x, y] of [
    [0, 0],
    [18, 0],
    [0, 18],
  ])
    cells += `M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-3 -3 31 35"><rect x="-3" y="-3" width="31" height="35" fill="#fff"/><path d="${cells}" fill="#171A2B" fill-rule="evenodd"/><text x="12.5" y="29.5" font-family="sans-serif" font-size="2.6" font-weight="700" text-anchor="middle" fill="#171A2B">QRIS CONTOH</text></svg>`;
}

const PAPER = { width: 480, height: 300 };

/** A sheet with a few lines of writing, as a PNG file. */
export function drawPaper(): Uint8Array {
  const { width, height } = PAPER;
  const isWriting = (x: number, y: number) => x > 40 && x < 300 + ((y * 7) % 120) && y > 60 && y % 36 < 10;
  const rows = Array.from({ length: height }, (_, y) =>
    // Each row begins with the name of its filter: none.
    Uint8Array.from({ length: width + 1 }, (_, x) => (x === 0 ? 0 : isWriting(x, y) ? 150 : 240)),
  );
  const chunk = (name: string, content: Uint8Array) => {
    const body = Buffer.concat([Buffer.from(name), content]);
    const part = Buffer.alloc(body.length + 8);
    part.writeUInt32BE(content.length);
    body.copy(part, 4);
    part.writeUInt32BE(crc32(body), body.length + 4);
    return part;
  };
  const head = Buffer.alloc(13);
  head.writeUInt32BE(width);
  head.writeUInt32BE(height, 4);
  // Eight bits of grey.
  head[8] = 8;
  const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
  const pixels = deflateSync(Buffer.concat(rows));
  return Buffer.concat([
    signature,
    chunk('IHDR', head),
    chunk('IDAT', pixels),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
