import { productsApi } from '#catalog/products.ts';
import { readAllPages } from '#core/allPages.ts';
import { fileOf, type NewPhoto } from '#ui/fields/newPhotos.ts';

/** Gives products that were just imported their photos, found by name; gives how many could not be placed. */
export async function sendPhotos(photos: { name: string; photo: NewPhoto }[]): Promise<number> {
  let failed = 0;
  for (const { name, photo } of photos) {
    try {
      const wanted = name.trim().toLowerCase();
      // Many may have its name in theirs, as "Kopi" in a café.
      const named = await readAllPages((page) => productsApi.list({ search: name.trim(), page, limit: 100 }));
      const found = named.filter((product) => product.name.trim().toLowerCase() === wanted);
      if (found.length !== 1) throw new Error('No single product has this name');
      await productsApi.addImage(found[0]!.id, await fileOf(photo));
    } catch {
      failed += 1;
    }
  }
  return failed;
}
