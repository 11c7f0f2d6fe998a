import { type TextDictionary, useT } from '#core/lang.tsx';
import type { TableStatus, TableZone } from '#tables/tables.ts';

export const TABLE_STATUSES: TableStatus[] = ['available', 'occupied', 'reserved', 'closed'];
export const TABLE_ZONES: TableZone[] = ['indoor', 'teras', 'outdoor', 'vip'];

/** Where a table stands, by its picture. */
export const ZONE_ICONS: Record<TableZone, string> = {
  indoor: 'solar:home-2-bold-duotone',
  teras: 'solar:leaf-bold-duotone',
  outdoor: 'solar:sun-2-bold-duotone',
  vip: 'solar:star-bold-duotone',
};

const TEXTS = {
  id: { available: 'Tersedia', occupied: 'Terisi', reserved: 'Dipesan', closed: 'Tutup' },
  en: { available: 'Available', occupied: 'Occupied', reserved: 'Reserved', closed: 'Closed' },
} satisfies TextDictionary;

/** The same in every language. */
const ZONES: Record<TableZone, string> = { indoor: 'Indoor', teras: 'Teras', outdoor: 'Outdoor', vip: 'VIP' };

export function useTableTexts() {
  const t = useT(TEXTS);
  return { status: (status: TableStatus) => t(status), zone: (zone: TableZone) => ZONES[zone] ?? zone };
}
