/** The width and height of a launcher icon. */
const ICON_SIZE = 512;

export const SMALLEST_ZOOM = 40;
export const LARGEST_ZOOM = 160;
/** What one press on plus or minus changes, in percent. */
const ZOOM_STEP = 5;

export const zoomIn = (zoom: number) => Math.min(LARGEST_ZOOM, zoom + ZOOM_STEP);
export const zoomOut = (zoom: number) => Math.max(SMALLEST_ZOOM, zoom - ZOOM_STEP);

/** "none" leaves transparent what the picture doesn't cover. */
export type Backdrop = 'none' | `#${string}`;

export interface IconLook {
  backdrop: Backdrop;
  /** In percent. */
  zoom: number;
}

/** Squares that show where an icon is transparent. */
export const SEE_THROUGH = {
  background: 'repeating-conic-gradient(var(--color-line) 0 25%, transparent 0 50%) 0 0 / 16px 16px',
};

interface Size {
  width: number;
  height: number;
}

/** Where a picture stands on the icon: whole and in the middle at 100, smaller or beyond the edges otherwise. */
export function placeOnIcon(picture: Size, zoom: number): Size & { x: number; y: number } {
  const scale = (zoom / 100) * Math.min(ICON_SIZE / picture.width, ICON_SIZE / picture.height);
  const width = picture.width * scale;
  const height = picture.height * scale;
  return { x: (ICON_SIZE - width) / 2, y: (ICON_SIZE - height) / 2, width, height };
}

export function drawIcon(
  canvas: HTMLCanvasElement,
  picture: HTMLImageElement,
  { backdrop, zoom }: IconLook,
): void {
  // Also clears it.
  canvas.width = ICON_SIZE;
  canvas.height = ICON_SIZE;
  const surface = canvas.getContext('2d')!;
  if (backdrop !== 'none') {
    surface.fillStyle = backdrop;
    surface.fillRect(0, 0, ICON_SIZE, ICON_SIZE);
  }
  surface.imageSmoothingQuality = 'high';
  const size = { width: picture.naturalWidth, height: picture.naturalHeight };
  const { x, y, width, height } = placeOnIcon(size, zoom);
  surface.drawImage(picture, x, y, width, height);
}

/** A chosen file as a picture; fails for one that can't be read or has no size. */
export async function readPicture(file: File): Promise<HTMLImageElement> {
  const url = URL.createObjectURL(file);
  const picture = new Image();
  picture.src = url;
  try {
    await picture.decode();
  } finally {
    URL.revokeObjectURL(url);
  }
  if (!picture.naturalWidth || !picture.naturalHeight) throw new Error();
  return picture;
}

export async function iconFile(canvas: HTMLCanvasElement, name: string): Promise<File | undefined> {
  const png = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  return png ? new File([png], name, { type: 'image/png' }) : undefined;
}
