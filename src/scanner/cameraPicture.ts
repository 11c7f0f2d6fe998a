/** How bright each point of a picture is: the point (x, y) stands at `start + y * row + x * step`. */
interface GreyPicture {
  data: Uint8Array | Uint8ClampedArray;
  start: number;
  row: number;
  step: number;
  width: number;
  height: number;
}

export interface Look {
  /** 1 or 2: how many points across become one. */
  shrink: number;
  /** Degrees. */
  turn: number;
}

/** A camera's frame begins with its brightness. Taking that alone is several times faster than drawing it. */
export async function greyOf(picture: VideoFrame | ImageBitmap): Promise<GreyPicture> {
  if ('copyTo' in picture && /^(I420|NV12)/.test(picture.format ?? '')) {
    const data = new Uint8Array(picture.allocationSize());
    const [plane] = await picture.copyTo(data);
    const { width, height } = picture.visibleRect!;
    return { data, start: plane!.offset, row: plane!.stride, step: 1, width, height };
  }
  const width = 'displayWidth' in picture ? picture.displayWidth : picture.width;
  const height = 'displayHeight' in picture ? picture.displayHeight : picture.height;
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  context.drawImage(picture, 0, 0);
  // Green alone is close enough to grey.
  return {
    data: context.getImageData(0, 0, width, height).data,
    start: 1,
    row: width * 4,
    step: 4,
    width,
    height,
  };
}

/** Used again for every look: new ones of several megabytes each would keep a phone busy clearing up. */
let pixels = new Uint32Array(0);

/** The picture as the decoder takes it, turned around its middle. */
export function pixelsOf(grey: GreyPicture, { shrink, turn }: Look): ImageData {
  const { data, start, row, step } = grey;
  const width = Math.floor(grey.width / shrink);
  const height = Math.floor(grey.height / shrink);
  if (pixels.length < width * height) pixels = new Uint32Array(width * height);
  const across = Math.cos((turn * Math.PI) / 180) * shrink;
  const down = Math.sin((turn * Math.PI) / 180) * shrink;
  const [lastX, lastY] = [grey.width - shrink, grey.height - shrink];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const fromX = Math.round(grey.width / 2 + (x - width / 2) * across - (y - height / 2) * down);
      const fromY = Math.round(grey.height / 2 + (x - width / 2) * down + (y - height / 2) * across);
      let shade = 0;
      if (fromX >= 0 && fromY >= 0 && fromX <= lastX && fromY <= lastY) {
        const at = start + fromY * row + fromX * step;
        shade = data[at]!;
        if (shrink === 2) shade = (shade + data[at + step]! + data[at + row]! + data[at + row + step]!) >> 2;
      }
      pixels[y * width + x] = 0xff000000 | (shade * 0x010101);
    }
  }
  return new ImageData(new Uint8ClampedArray(pixels.buffer, 0, width * height * 4), width, height);
}
