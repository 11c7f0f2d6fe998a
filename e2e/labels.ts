import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { prepareZXingModule, type WriteInputBarcodeFormat, writeBarcode } from 'zxing-wasm/writer';

/** A product's label as a shop's camera sees it. */
export interface Label {
  format: WriteInputBarcodeFormat;
  /** What is printed under the bars. */
  text: string;
  /** Width of the thinnest bar in the picture, of 1920 pixels. */
  bar?: number;
  /** Degrees. */
  tilt?: number;
  /** 1 is a well lit shop. */
  light?: number;
}

const WIDTH = 1920;
const HEIGHT = 1080;
const [TABLE, PACK, PAPER, INK] = [120, 80, 235, 25];

interface Code {
  data: ArrayLike<number>;
  width: number;
  height: number;
}

/** How bright the label is at a point, counted in bars from its middle. */
function brightness({ data, width, height }: Code, x: number, y: number): number {
  const [fromMiddle, above] = [Math.abs(x), Math.abs(y)];
  if (fromMiddle > width || above > height * 1.5) return TABLE;
  // Codes need some white on both sides.
  if (fromMiddle > width / 2 + 10 || above > height) return PACK;
  if (fromMiddle < width / 2 && above < height / 2) {
    const module = Math.floor(y + height / 2) * width + Math.floor(x + width / 2);
    return data[module] ? PAPER : INK;
  }
  // Something like a line of print above the code and below it.
  const isPrint =
    above > height * 0.65 && above < height * 0.8 && Math.sin(x * 2.1) + Math.sin(x * 3.7) > 0.4;
  return isPrint ? INK : PAPER;
}

/** A slightly blurred picture with the noise of a cheap camera. */
function photograph(code: Code, { bar = 4, tilt = 0, light = 1 }: Label) {
  const frame = Buffer.alloc(WIDTH * HEIGHT * 1.5, 128);
  const across = Math.cos((tilt * Math.PI) / 180) / bar;
  const down = Math.sin((tilt * Math.PI) / 180) / bar;
  let random = 7;
  for (let row = 0; row < HEIGHT; row++) {
    for (let column = 0; column < WIDTH; column++) {
      const [x, y] = [column - WIDTH / 2, row - HEIGHT / 2];
      let sum = 0;
      for (const shift of [-0.7, 0, 0.7]) {
        sum += brightness(code, (x + shift) * across + y * down, y * across - (x + shift) * down);
      }
      random = (random * 16807) % 2147483647;
      const noise = ((random % 100) - 50) / 8;
      frame[row * WIDTH + column] = Math.max(16, Math.min(235, (sum / 3) * light + noise));
    }
  }
  return frame;
}

/** Makes a film for the browser's made-up camera: each label is held still for a second, then it starts again. */
export async function filmLabels(file: string, labels: Label[]): Promise<void> {
  const wasm = readFileSync(fileURLToPath(import.meta.resolve('zxing-wasm/writer/zxing_writer.wasm')));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });
  const film = [Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F1:1 Ip A1:1 C420jpeg\n`)];
  for (const label of labels) {
    const { symbol, error } = await writeBarcode(label.text, { format: label.format, scale: 1 });
    if (error) throw new Error(`${label.format} ${label.text}: ${error}`);
    film.push(Buffer.from('FRAME\n'), photograph(symbol, label));
  }
  writeFileSync(file, Buffer.concat(film));
}

/** Starts a browser whose camera shows a film. */
export const filmCamera = (file: string) => [
  '--use-fake-ui-for-media-stream',
  '--use-fake-device-for-media-stream',
  `--use-file-for-fake-video-capture=${file}`,
];

/** Everyday labels, held as people hold them. */
export const SHOP_LABELS: Label[] = [
  { format: 'EAN13', text: '8992761111113' },
  { format: 'EAN13', text: '8998866200301', tilt: 14, light: 0.3 },
  { format: 'EAN13', text: '8886008101053', bar: 2 },
  { format: 'EAN8', text: '96385074', bar: 3, tilt: -8 },
  { format: 'UPCA', text: '036000291452', tilt: 90 },
  { format: 'UPCE', text: '01234565', light: 0.5 },
  { format: 'Code128', text: 'BRG-00123', tilt: 170, light: 0.4 },
  { format: 'Code39', text: 'RAK-7', bar: 3, tilt: -12 },
  { format: 'QRCode', text: 'https://toko.example/p/kopi-susu', bar: 6, tilt: 35, light: 0.3 },
];
