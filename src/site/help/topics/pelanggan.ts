import type { HelpCategory } from '#site/help/help.ts';

export const pelanggan: HelpCategory = {
  id: 'pelanggan',
  title: 'Pelanggan (CRM)',
  icon: 'solar:users-group-rounded-bold-duotone',
  topics: [],
};
