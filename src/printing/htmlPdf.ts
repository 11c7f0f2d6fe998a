import type { PageSize } from '#printing/pageSize.ts';
import { withoutControlCodes } from '#printing/printedText.ts';
import { downloadFile } from '#ui/downloadFile.ts';

/** PDF points and screen pixels in a millimetre. */
const POINTS = 72 / 25.4;
const PIXELS = 96 / 25.4;
const SCALE = 2;

interface PageImage {
  jpeg: Uint8Array;
  width: number;
  height: number;
}

/** A PDF file whose pages each hold one picture, laid from the upper margin down. */
function pdfOfImages(images: PageImage[], page: PageSize): Blob {
  const [pageWidth, pageHeight, margin] = [page.width, page.height, page.margin].map((mm) =>
    Number((mm * POINTS).toFixed(2)),
  ) as [number, number, number];
  const parts: BlobPart[] = [];
  const offsets: number[] = [];
  let length = 0;
  const add = (part: string | Uint8Array<ArrayBuffer>) => {
    parts.push(part);
    length += part.length;
  };
  const addObject = (dictionary: string, stream?: string | Uint8Array<ArrayBuffer>) => {
    offsets.push(length);
    add(`${offsets.length} 0 obj\n${dictionary}\n`);
    if (stream !== undefined) {
      add('stream\n');
      add(stream);
      add('\nendstream\n');
    }
    add('endobj\n');
  };

  add('%PDF-1.4\n');
  addObject('<< /Type /Catalog /Pages 2 0 R >>');
  const kids = images.map((_, index) => `${3 + index * 3} 0 R`).join(' ');
  addObject(`<< /Type /Pages /Count ${images.length} /Kids [${kids}] >>`);
  images.forEach(({ jpeg, width, height }, index) => {
    const id = 3 + index * 3;
    const drawnWidth = pageWidth - 2 * margin;
    const drawnHeight = (drawnWidth * height) / width;
    const bottom = pageHeight - margin - drawnHeight;
    const content = `${drawnWidth.toFixed(2)} 0 0 ${drawnHeight.toFixed(2)} ${margin} ${bottom.toFixed(2)} cm /Sheet Do`;
    addObject(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${pageWidth} ${pageHeight}] /Contents ${id + 1} 0 R /Resources << /XObject << /Sheet ${id + 2} 0 R >> >> >>`,
    );
    addObject(`<< /Length ${content.length} >>`, content);
    addObject(
      `<< /Type /XObject /Subtype /Image /Width ${width} /Height ${height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode /Length ${jpeg.length} >>`,
      jpeg as Uint8Array<ArrayBuffer>,
    );
  });
  const table = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`).join('');
  const size = offsets.length + 1;
  add(
    `xref\n0 ${size}\n0000000000 65535 f \n${table}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${length}\n%%EOF\n`,
  );
  return new Blob(parts, { type: 'application/pdf' });
}

/** Where pages begin: at the last place between two blocks that still fits the page before. */
export function pageStarts(blockTops: number[], height: number, pageHeight: number): number[] {
  const starts = [0];
  for (let start = 0; start + pageHeight < height; ) {
    const limit = start + pageHeight;
    const fitting = blockTops.filter((top) => top > start && top <= limit);
    start = fitting.length > 0 ? Math.max(...fitting) : limit;
    starts.push(start);
  }
  return starts;
}

/** The browser draws the sheet itself: as a vector picture, so that it stays sharp when enlarged. */
async function drawSlice(
  sheetXml: string,
  sheetWidth: number,
  top: number,
  height: number,
): Promise<PageImage> {
  const [width, drawnHeight] = [sheetWidth * SCALE, Math.ceil(height * SCALE)];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${drawnHeight}" viewBox="0 0 ${sheetWidth} ${drawnHeight / SCALE}"><foreignObject y="${-top}" width="${sheetWidth}" height="${top + height}">${sheetXml}</foreignObject></svg>`;
  const picture = new Image();
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await picture.decode();
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = drawnHeight;
  const surface = canvas.getContext('2d');
  if (!surface) throw new Error('This browser gives no drawing surface');
  surface.fillStyle = '#fff';
  surface.fillRect(0, 0, width, drawnHeight);
  surface.drawImage(picture, 0, 0);
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.98));
  if (!jpeg) throw new Error('This browser could not make a picture of the page');
  return { jpeg: new Uint8Array(await jpeg.arrayBuffer()), width, height: drawnHeight };
}

/** Saves an HTML fragment with its styles as a file whose pages look as they would when printed. */
export async function saveHtmlAsPdf(
  html: string,
  css: string,
  page: PageSize,
  fileName: string,
): Promise<void> {
  const [sheetWidth, sheetHeight] = [page.width, page.height].map((mm) =>
    // What fills its page to the edge has room on it.
    Math.ceil((mm - 2 * page.margin) * PIXELS),
  ) as [number, number];
  const sheet = document.createElement('div');
  sheet.style.cssText = `width:${sheetWidth}px;background:#fff`;
  sheet.innerHTML = `<style>${css}</style>${html}`;
  // The page's own styles don't reach the picture, so they must not reach what is measured either.
  const offScreen = document.createElement('div');
  offScreen.style.cssText = 'all:initial;position:fixed;left:99999px;top:0';
  offScreen.attachShadow({ mode: 'open' }).append(sheet);
  document.body.append(offScreen);
  try {
    const { top, height } = sheet.getBoundingClientRect();
    const blocks = [...sheet.querySelectorAll('tr, :scope > div > *')];
    const blockTops = blocks.map((block) => block.getBoundingClientRect().top - top);
    const starts = pageStarts(blockTops, height, sheetHeight);
    const sheetXml = withoutControlCodes(new XMLSerializer().serializeToString(sheet));
    const images: PageImage[] = [];
    for (const [index, start] of starts.entries())
      images.push(await drawSlice(sheetXml, sheetWidth, start, (starts[index + 1] ?? height) - start));
    downloadFile(fileName, pdfOfImages(images, page));
  } finally {
    offScreen.remove();
  }
}
