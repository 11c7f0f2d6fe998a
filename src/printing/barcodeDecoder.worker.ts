import { prepareZXingModule, type ReadResult, readBarcodes } from 'zxing-wasm/reader';
import wasmFile from 'zxing-wasm/reader/zxing_reader.wasm?url';

/** Finds a code in each picture that the page sends; on a cheap phone that takes too long for the page itself. */
prepareZXingModule({ overrides: { locateFile: () => wasmFile }, fireImmediately: true });

/** The digits under the bars, as a hand scanner types them: the decoder widens American codes to 13 digits. */
function printedText({ format, text, extra }: ReadResult): string {
  if (format === 'UPCE') return JSON.parse(extra).UPCE;
  return format === 'EAN13' && text.startsWith('0') ? text.slice(1) : text;
}

let canvas: OffscreenCanvas | undefined;

function pixelsOf(picture: ImageBitmap): ImageData {
  const { width, height } = picture;
  if (canvas?.width !== width || canvas.height !== height) canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  context.drawImage(picture, 0, 0);
  return context.getImageData(0, 0, width, height);
}

addEventListener('message', async ({ data: picture }: MessageEvent<ImageBitmap>) => {
  try {
    const [found] = await readBarcodes(pixelsOf(picture), { textMode: 'Plain', maxNumberOfSymbols: 1 });
    postMessage({ text: found && printedText(found) });
  } catch (error) {
    postMessage({ error: error instanceof Error ? error.message : String(error) });
  } finally {
    picture.close();
  }
});
