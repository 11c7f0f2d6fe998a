/**
 * A picture as a shop needs it: a phone's camera makes files that are slow to send and larger than the
 * backend takes. What is small enough, or can't be read here, goes as it is.
 */
export async function shrinkPicture(file: File, largestBytes: number, longestSide = 1600): Promise<File> {
  if (file.size <= largestBytes || file.type === 'image/svg+xml' || file.type === 'image/gif') return file;
  try {
    const picture = await createImageBitmap(file);
    const scale = Math.min(1, longestSide / Math.max(picture.width, picture.height));
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(picture.width * scale);
    canvas.height = Math.round(picture.height * scale);
    const surface = canvas.getContext('2d')!;
    // What was see-through would turn black.
    surface.fillStyle = '#fff';
    surface.fillRect(0, 0, canvas.width, canvas.height);
    surface.drawImage(picture, 0, 0, canvas.width, canvas.height);
    picture.close();
    const smaller = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.85));
    if (!smaller || smaller.size >= file.size) return file;
    return new File([smaller], `${file.name.replace(/\.\w+$/, '')}.jpg`, { type: 'image/jpeg' });
  } catch {
    return file;
  }
}
