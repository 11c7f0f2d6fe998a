import type { HelpCategory } from '#site/help/help.ts';

export const onlinePengaturan: HelpCategory = {
  id: 'online-pengaturan',
  title: 'Toko Online. Pengaturan',
  icon: 'solar:shop-2-bold-duotone',
  topics: [],
};
