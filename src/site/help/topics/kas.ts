import type { HelpCategory } from '#site/help/help.ts';

export const kas: HelpCategory = {
  id: 'kas',
  title: 'Kas & Keuangan',
  icon: 'solar:wallet-money-bold-duotone',
  topics: [],
};
