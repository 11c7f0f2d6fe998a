import type { HelpCategory } from '#site/help/help.ts';

export const superAdmin: HelpCategory = {
  id: 'super-admin',
  title: 'Super Admin (Platform)',
  icon: 'solar:crown-bold-duotone',
  internal: true,
  topics: [],
};
