import { categoriesApi } from '#catalog/categories.ts';

const NAMES =
  'Makanan Minuman Elektronik Fesyen Kosmetik Kesehatan Olahraga Mainan Buku Otomotif Sembako Bayi Dapur Kebun Hewan Kopi Roti Camilan Perkakas Aksesori';
const LABELS = 'Promo Terlaris Baru Premium Grosir Eceran Paket Hemat Impor Lokal';

const pick = (words: string, count: number) =>
  words
    .split(' ')
    .toSorted(() => Math.random() - 0.5)
    .slice(0, count);

/** Ten categories with three sub-categories each, to try screens with. */
export async function addSampleCategories(): Promise<void> {
  await Promise.all(
    pick(NAMES, 10).map(async (name) => {
      const { id } = await categoriesApi.create({ name, parentId: null });
      await Promise.all(
        pick(LABELS, 3).map((label) => categoriesApi.create({ name: `${name} ${label}`, parentId: id })),
      );
    }),
  );
}
