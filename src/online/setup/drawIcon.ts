/** The icon's sides, in pixels. */
export const ICON_SIZE = 512;

/** Where a picture stands in the icon: whole at 100 percent, and in the middle at any other. */
export function iconPlacement(width: number, height: number, zoom: number) {
  const scale = (zoom / 100) * Math.min(ICON_SIZE / width, ICON_SIZE / height);
  const [drawnWidth, drawnHeight] = [width * scale, height * scale];
  return {
    x: (ICON_SIZE - drawnWidth) / 2,
    y: (ICON_SIZE - drawnHeight) / 2,
    width: drawnWidth,
    height: drawnHeight,
  };
}

/** Draws a picture onto a square of a colour; without one the rest stays see-through. */
export function drawIcon(
  canvas: HTMLCanvasElement,
  picture: HTMLImageElement,
  zoom: number,
  colour?: string,
) {
  // Sizing the canvas clears it.
  canvas.width = ICON_SIZE;
  canvas.height = ICON_SIZE;
  const surface = canvas.getContext('2d')!;
  if (colour) {
    surface.fillStyle = colour;
    surface.fillRect(0, 0, ICON_SIZE, ICON_SIZE);
  }
  const { x, y, width, height } = iconPlacement(picture.naturalWidth, picture.naturalHeight, zoom);
  surface.drawImage(picture, x, y, width, height);
}

export async function iconFile(canvas: HTMLCanvasElement): Promise<File | undefined> {
  const image = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/png'));
  return image ? new File([image], 'icon.png', { type: 'image/png' }) : undefined;
}

/** A chosen file as a picture; fails when the browser can't read it. */
export async function readPicture(file: File): Promise<HTMLImageElement> {
  const url = URL.createObjectURL(file);
  try {
    const picture = new Image();
    picture.src = url;
    await picture.decode();
    if (!picture.naturalWidth) throw new Error('The picture has no size of its own');
    return picture;
  } finally {
    URL.revokeObjectURL(url);
  }
}
