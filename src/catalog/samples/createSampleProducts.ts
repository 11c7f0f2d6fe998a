import type { Category } from '#catalog/categories.ts';
import { productsApi } from '#catalog/products.ts';
import { SAMPLE_PRODUCTS, type SampleSet } from '#catalog/samples/sampleProducts.ts';

const PICTURE_SIZE = 400;

/** A picture of a sign on a soft ground, so that the catalogue looks as it will with photos. */
async function drawPicture(sign: string, hue: number): Promise<File> {
  const canvas = document.createElement('canvas');
  canvas.width = PICTURE_SIZE;
  canvas.height = PICTURE_SIZE;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = `hsl(${hue} 60% 92%)`;
  pen.fillRect(0, 0, PICTURE_SIZE, PICTURE_SIZE);
  pen.font = `${PICTURE_SIZE / 2}px sans-serif`;
  pen.textAlign = 'center';
  pen.textBaseline = 'middle';
  pen.fillText(sign, PICTURE_SIZE / 2, PICTURE_SIZE / 2);
  const picture = await new Promise<Blob | null>((drawn) => canvas.toBlob(drawn, 'image/jpeg', 0.85));
  if (!picture) throw new Error('The picture could not be drawn');
  return new File([picture], 'contoh.jpg', { type: 'image/jpeg' });
}

const between = (least: number, most: number) => least + Math.floor(Math.random() * (most - least + 1));

/** Adds a set of products to the catalogue, spread over its categories. Gives how many there are now. */
export async function createSampleProducts(set: SampleSet, categories: readonly Category[]) {
  const samples = SAMPLE_PRODUCTS[set];
  const firstSku = between(100, 999);
  const results = await Promise.allSettled(
    samples.map(async ({ sign, ...fields }, index) => {
      const { id } = await productsApi.create({
        ...fields,
        sku: `DUM-${firstSku + index}`,
        stock: between(10, 100),
        minStock: 5,
        categoryId: categories[between(0, categories.length - 1)]?.id,
        status: 'active',
      });
      // A product without a picture can be sold all the same.
      await drawPicture(sign, index * 18)
        .then((picture) => productsApi.addImage(id, picture))
        .catch(() => {});
    }),
  );
  return { asked: samples.length, created: results.filter(({ status }) => status === 'fulfilled').length };
}
