import type { HelpCategory } from '#site/help/help.ts';

export const onlinePesanan: HelpCategory = {
  id: 'online-pesanan',
  title: 'Toko Online. Pesanan & Interaksi',
  icon: 'solar:cart-check-bold-duotone',
  topics: [],
};
