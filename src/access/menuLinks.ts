import {
  KALPAY_OPS_NAV,
  PLATFORM_OWNER_NAV,
  PLATFORM_PPOB_NAV,
  SA_NAV,
  WHITE_LABEL_ADMIN,
} from '#access/operatorMenu.ts';
import { type MenuItem, ONLINE_ONBOARDING, STORE_NAV } from '#access/storeMenu.ts';

const SECTION_TITLES_EN = {
  UTAMA: 'MAIN',
  INTEGRASI: 'INTEGRATIONS',
  KATALOG: 'CATALOG',
  PENGGAJIAN: 'PAYROLL',
  GADAI: 'PAWNSHOP',
  'AGEN BRILINK': 'BRILINK AGENT',
  'SERVICE HP': 'PHONE REPAIR',
  AKUNTANSI: 'ACCOUNTING',
  'TOKO ONLINE': 'ONLINE STORE',
  TOKO: 'STORE',
};

export const linkPath = (href: string): string => href.split('?')[0]!;

const topEntries = [
  ...STORE_NAV.filter((entry) => typeof entry === 'object'),
  ...SA_NAV,
  ...PLATFORM_OWNER_NAV,
  ...KALPAY_OPS_NAV,
  ...PLATFORM_PPOB_NAV,
  ONLINE_ONBOARDING,
  WHITE_LABEL_ADMIN,
];

/** Every entry and child that leads somewhere, the operators' included. */
export const ALL_LINKS = topEntries
  .flatMap((item) => item.children ?? [item])
  .filter((item): item is MenuItem & { href: string } => item.href !== undefined);

/** By the key of an entry, or by a section's title. */
export const NAV_LABELS_EN: Record<string, string | undefined> = {
  ...SECTION_TITLES_EN,
  ...Object.fromEntries(
    topEntries.flatMap((item) => [item, ...(item.children ?? [])]).map((item) => [item.key, item.en]),
  ),
};
