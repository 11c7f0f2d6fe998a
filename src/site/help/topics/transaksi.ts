import type { HelpCategory } from '#site/help/help.ts';

export const transaksi: HelpCategory = {
  id: 'transaksi',
  title: 'Transaksi & Retur',
  icon: 'solar:bill-list-bold-duotone',
  topics: [],
};
