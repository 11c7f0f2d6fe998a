import type { PrinterBitmap } from '#printing/escposBuilder.ts';

/** Black where a pixel is opaque and dark enough to read on thermal paper. */
export function bitmapFromPixels(rgba: ArrayLike<number>, width: number, height: number): PrinterBitmap {
  const widthBytes = Math.ceil(width / 8);
  let bytes = '';
  for (let y = 0; y < height; y++) {
    const row = new Uint8Array(widthBytes);
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4;
      const luma = (299 * rgba[at]! + 587 * rgba[at + 1]! + 114 * rgba[at + 2]!) / 1000;
      if (rgba[at + 3]! > 64 && luma < 150) row[x >> 3]! |= 0x80 >> (x & 7);
    }
    bytes += String.fromCharCode(...row);
  }
  return { widthBytes, heightDots: height, bytes };
}

/** A logo that can't be loaded or drawn gives null: the receipt then prints without it. */
export async function rasterizeLogo(logoUrl: string, maxDots: number): Promise<PrinterBitmap | null> {
  if (typeof document === 'undefined') return null;
  try {
    const image = new Image();
    image.crossOrigin = 'anonymous';
    image.src = logoUrl;
    await image.decode();
    const scale = Math.min(1, maxDots / image.naturalWidth);
    const width = Math.max(1, Math.round(image.naturalWidth * scale));
    const height = Math.max(1, Math.round(image.naturalHeight * scale));
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    const surface = canvas.getContext('2d');
    if (!surface) return null;
    surface.fillStyle = '#fff';
    surface.fillRect(0, 0, width, height);
    surface.drawImage(image, 0, 0, width, height);
    return bitmapFromPixels(surface.getImageData(0, 0, width, height).data, width, height);
  } catch {
    return null;
  }
}

const LONGEST_WAIT_MS = 2000;

const logos = new Map<string, { bitmap: Promise<PrinterBitmap | null>; waitUntil: number }>();

/**
 * The logo as dots, drawn once and kept for the receipts that follow. On a bad connection the
 * customer does not wait for it: the receipt prints without, and a later one has it.
 */
export async function printerLogo(logoUrl: string, maxDots: number): Promise<PrinterBitmap | null> {
  const key = `${maxDots} ${logoUrl}`;
  let logo = logos.get(key);
  if (!logo) {
    const bitmap = rasterizeLogo(logoUrl, maxDots);
    logo = { bitmap, waitUntil: Date.now() + LONGEST_WAIT_MS };
    logos.set(key, logo);
    bitmap.then((dots) => dots ?? logos.delete(key));
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<null>((resolve) => {
    timer = setTimeout(resolve, logo.waitUntil - Date.now(), null);
  });
  return Promise.race([logo.bitmap, tooLate]).finally(() => clearTimeout(timer));
}
