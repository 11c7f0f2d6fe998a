import type { HelpCategory } from '#site/help/help.ts';

export const produk: HelpCategory = {
  id: 'produk',
  title: 'Produk & Katalog',
  icon: 'solar:box-bold-duotone',
  topics: [],
};
