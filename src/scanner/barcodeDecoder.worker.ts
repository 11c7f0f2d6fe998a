import { prepareZXingModule, type ReadResult, readBarcodes } from 'zxing-wasm/reader';
import wasmFile from 'zxing-wasm/reader/zxing_reader.wasm?url';
import { greyOf, type Look, pixelsOf } from '#scanner/cameraPicture.ts';

/** Finds a code in each picture that the page sends; on a cheap phone that takes too long for the page itself. */
prepareZXingModule({ overrides: { locateFile: () => wasmFile }, fireImmediately: true }).catch(() => {
  // The first picture fails in the same way, and tells the page.
});

/**
 * The decoder reads bars that lie within some 20 degrees of straight. Half the size evens out the noise of a
 * dim picture, and is quickly turned.
 */
const LOOKS: Look[] = [
  { shrink: 1, turn: 0 },
  { shrink: 2, turn: 0 },
  { shrink: 2, turn: 30 },
  { shrink: 2, turn: 60 },
];

/** The digits under the bars, as a hand scanner types them: the decoder widens American codes to 13 digits. */
function printedText({ format, text, extra }: ReadResult): string {
  if (format === 'UPCE') return JSON.parse(extra).UPCE;
  return format === 'EAN13' && text.startsWith('0') ? text.slice(1) : text;
}

async function findCode(picture: VideoFrame | ImageBitmap): Promise<string | undefined> {
  const grey = await greyOf(picture);
  for (const look of LOOKS) {
    const options = { textMode: 'Plain', maxNumberOfSymbols: 1 } as const;
    const [found] = await readBarcodes(pixelsOf(grey, look), options);
    if (found) return printedText(found);
  }
  return undefined;
}

addEventListener('message', async ({ data: picture }: MessageEvent<VideoFrame | ImageBitmap>) => {
  try {
    postMessage({ text: await findCode(picture) });
  } catch (error) {
    postMessage({ error: error instanceof Error ? error.message : String(error) });
  } finally {
    picture.close();
  }
});
