import type { HelpCategory } from '#site/help/help.ts';

export const marketplace: HelpCategory = {
  id: 'marketplace',
  title: 'Marketplace (Multi-Seller)',
  icon: 'solar:bag-4-bold-duotone',
  topics: [],
};
