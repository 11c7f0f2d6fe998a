import { encode } from 'uqr';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';
import wasmFile from 'zxing-wasm/writer/zxing_writer.wasm?url';
import { isEan13 } from '#catalog/productForm/productCodes.ts';

prepareZXingModule({ overrides: { locateFile: () => wasmFile } });

const LINE_PIXELS = 2;
const LINES_HEIGHT = 100;
/** Scanners need ten lines' width of white beside the code. */
const MARGIN = 10 * LINE_PIXELS;
const TEXT_HEIGHT = 16;
const QR_PIXELS = 480;

async function drawn(code: string, format: 'EAN13' | 'Code128') {
  const { symbol, error } = await writeBarcode(code, { format });
  // The words of the drawing library are no help to a shop.
  if (error || !symbol) throw new RangeError(error);
  return symbol;
}

function pngOf(canvas: HTMLCanvasElement): Promise<Blob> {
  return new Promise((done, fail) =>
    canvas.toBlob((picture) => (picture ? done(picture) : fail(new Error('Gagal membuat gambar')))),
  );
}

function blankCanvas(width: number, height: number) {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const surface = canvas.getContext('2d')!;
  surface.fillStyle = '#fff';
  surface.fillRect(0, 0, width, height);
  surface.fillStyle = '#000';
  return { canvas, surface };
}

/** A code as lines with its text below: EAN-13 where it is one, else Code 128. */
export async function barcodePicture(code: string): Promise<Blob> {
  const { data, width } = await drawn(code, isEan13(code) ? 'EAN13' : 'Code128');
  const { canvas, surface } = blankCanvas(
    width * LINE_PIXELS + 2 * MARGIN,
    LINES_HEIGHT + TEXT_HEIGHT + 2 * MARGIN + 4,
  );
  for (let line = 0; line < width; line++)
    if (data[line] === 0) surface.fillRect(MARGIN + line * LINE_PIXELS, MARGIN, LINE_PIXELS, LINES_HEIGHT);
  surface.font = `${TEXT_HEIGHT}px monospace`;
  surface.textAlign = 'center';
  surface.fillText(code, canvas.width / 2, MARGIN + LINES_HEIGHT + TEXT_HEIGHT);
  return pngOf(canvas);
}

export async function qrPicture(text: string): Promise<Blob> {
  const { data, size } = encode(text, { ecc: 'M', border: 2 });
  const { canvas, surface } = blankCanvas(QR_PIXELS, QR_PIXELS);
  const edge = (module: number) => Math.round((module * QR_PIXELS) / size);
  for (const [y, row] of data.entries())
    for (const [x, isDark] of row.entries())
      if (isDark) surface.fillRect(edge(x), edge(y), edge(x + 1) - edge(x), edge(y + 1) - edge(y));
  return pngOf(canvas);
}
