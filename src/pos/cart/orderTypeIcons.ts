import type { OrderType } from '#pricing/unitPrice.ts';

export const ORDER_TYPE_ICONS: Record<OrderType, string> = {
  dine_in: 'solar:armchair-2-linear',
  take_away: 'solar:bag-4-linear',
  delivery: 'solar:scooter-linear',
};
