import type { HelpCategory } from '#site/help/help.ts';

export const pengaturan: HelpCategory = {
  id: 'pengaturan',
  title: 'Pengaturan Toko',
  icon: 'solar:settings-bold-duotone',
  topics: [],
};
