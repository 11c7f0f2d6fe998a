import { prepareZXingModule, type ReadResult, readBarcodes } from 'zxing-wasm/reader';
import wasmFile from 'zxing-wasm/reader/zxing_reader.wasm?url';

/** Finds a code in each picture that the page sends; on a cheap phone that takes too long for the page itself. */
prepareZXingModule({ overrides: { locateFile: () => wasmFile }, fireImmediately: true }).catch(() => {
  // The first picture fails in the same way, and tells the page.
});

/** The digits under the bars, as a hand scanner types them: the decoder widens American codes to 13 digits. */
function printedText({ format, text, extra }: ReadResult): string {
  if (format === 'UPCE') return JSON.parse(extra).UPCE;
  return format === 'EAN13' && text.startsWith('0') ? text.slice(1) : text;
}

/**
 * The decoder reads bars that lie within some 20 degrees of straight. Half the size evens out the noise of a
 * dim picture, and is quickly turned.
 */
const LOOKS = [
  { scale: 1, turn: 0 },
  { scale: 0.5, turn: 0 },
  { scale: 0.5, turn: 30 },
  { scale: 0.5, turn: 60 },
];

function pixelsOf(picture: ImageBitmap, { scale, turn }: (typeof LOOKS)[number]): ImageData {
  const width = Math.round(picture.width * scale);
  const height = Math.round(picture.height * scale);
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  context.translate(width / 2, height / 2);
  context.rotate((turn * Math.PI) / 180);
  context.drawImage(picture, -width / 2, -height / 2, width, height);
  return context.getImageData(0, 0, width, height);
}

async function findCode(picture: ImageBitmap): Promise<string | undefined> {
  for (const look of LOOKS) {
    const options = { textMode: 'Plain', maxNumberOfSymbols: 1 } as const;
    const [found] = await readBarcodes(pixelsOf(picture, look), options);
    if (found) return printedText(found);
  }
  return undefined;
}

addEventListener('message', async ({ data: picture }: MessageEvent<ImageBitmap>) => {
  try {
    postMessage({ text: await findCode(picture) });
  } catch (error) {
    postMessage({ error: error instanceof Error ? error.message : String(error) });
  } finally {
    picture.close();
  }
});
