import type { HelpCategory } from '#site/help/help.ts';

export const stokPembelian: HelpCategory = {
  id: 'stok-pembelian',
  title: 'Stok & Pembelian',
  icon: 'solar:delivery-bold-duotone',
  topics: [],
};
