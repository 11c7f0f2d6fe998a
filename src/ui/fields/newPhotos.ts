/** A photo as text: that outlives a dropped page with the rest of the form, and taking a photo may drop it. */
export interface NewPhoto {
  name: string;
  lastModified: number;
  url: string;
}

export const photoOf = (file: File) =>
  new Promise<NewPhoto>((done, failed) => {
    const reader = new FileReader();
    reader.onload = () =>
      done({ name: file.name, lastModified: file.lastModified, url: reader.result as string });
    reader.onerror = () => failed(reader.error);
    reader.readAsDataURL(file);
  });

/** The file as it was chosen: sent again after a lost answer, it has to be known as the same. */
export async function fileOf({ name, lastModified, url }: NewPhoto): Promise<File> {
  const picture = await (await fetch(url)).blob();
  return new File([picture], name, { type: picture.type, lastModified });
}
