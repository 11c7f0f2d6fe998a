import type { HelpCategory } from '#site/help/help.ts';

export const pengirimanIntegrasi: HelpCategory = {
  id: 'pengiriman-integrasi',
  title: 'Pengiriman & Integrasi',
  icon: 'solar:delivery-bold-duotone',
  topics: [],
};
