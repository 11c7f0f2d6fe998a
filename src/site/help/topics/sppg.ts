import type { HelpCategory } from '#site/help/help.ts';

export const sppg: HelpCategory = {
  id: 'sppg',
  title: 'SPPG (Program Makan Bergizi Gratis)',
  icon: 'solar:cup-hot-bold-duotone',
  topics: [],
};
