import type { CurrentUser, StoreFeatures } from '#core/auth.ts';
import { isUnder } from '#core/publicPaths.ts';
import { KALPAY_OPS_NAV, linkPath, ONLINE_ONBOARDING, PLATFORM_PPOB_NAV } from '#shell/menu/menuCatalog.ts';
import { applySidebarLayout, readSidebarLayout } from '#shell/menu/sidebarLayout.ts';
import { type MenuItem, type NavEntry, STORE_NAV } from '#shell/menu/storeMenu.ts';

/** What remains while the store works without a network. */
export const OFFLINE_MENU_KEYS = [
  ...['dashboard', 'orders', 'products', 'categories', 'kas', 'customers', 'shifts-open', 'kas-masuk'],
  ...['kas-keluar', 'discount', 'tables', 'bundel', 'loyalty', 'supplier', 'outlets'],
];

/** Every role may open these, whatever its list says. */
const ALWAYS_ALLOWED_KEYS = ['dashboard', 'settings-printer', 'settings-akun'];

const FEATURE_SECTIONS: [keyof StoreFeatures, string][] = [
  ['sppgEnabled', 'SPPG (MBG)'],
  ['payrollEnabled', 'PENGGAJIAN'],
  ['pawnshopEnabled', 'GADAI'],
  ['brilinkEnabled', 'AGEN BRILINK'],
  ['serviceRepairEnabled', 'SERVICE HP'],
  ['ppobEnabled', 'PPOB'],
];

const isTitle = (entry: NavEntry): entry is string => typeof entry === 'string';
const isItem = (entry: NavEntry): entry is MenuItem => !isTitle(entry);

/** Menu entries, children included, by the path that they lead to. */
const ROUTE_INDEX = STORE_NAV.filter(isItem).flatMap((item) =>
  (item.children ?? [item]).flatMap((link) =>
    link.href ? [{ base: linkPath(link.href), keys: [link.key, item.key] }] : [],
  ),
);

/** The keys that a user is held to; undefined for one who may open everything. */
export function limitingKeys(user: CurrentUser | null): string[] | undefined {
  const isOperator = ['super_admin', 'platform_owner'].includes(user?.role?.toLowerCase() ?? '');
  return isOperator ? undefined : (user?.menus ?? undefined);
}

/** Whether someone held to `keys` may open a path. The most specific menu entry decides. */
export function isRouteAllowed(path: string, keys: string[] | undefined): boolean {
  if (!keys) return true;
  const allowed = new Set([...keys, ...ALWAYS_ALLOWED_KEYS]);
  const matches = ROUTE_INDEX.filter(({ base }) => isUnder(path, base));
  const longest = Math.max(...matches.map(({ base }) => base.length));
  const deciding = matches.filter(({ base }) => base.length === longest);
  return deciding.length === 0 || deciding.some((match) => match.keys.some((key) => allowed.has(key)));
}

export function dropEmptySections(list: NavEntry[]): NavEntry[] {
  return list.filter((entry, at) => {
    const next = list[at + 1];
    return !isTitle(entry) || (next !== undefined && !isTitle(next));
  });
}

export function filterByMenuKeys(list: NavEntry[], keys: string[] | undefined): NavEntry[] {
  if (!keys) return list;
  const allowed = new Set([...keys, ...ALWAYS_ALLOWED_KEYS]);
  const kept = list.flatMap((entry): NavEntry[] => {
    if (!isItem(entry) || allowed.has(entry.key)) return [entry];
    const children = entry.children?.filter((child) => allowed.has(child.key)) ?? [];
    return children.length > 0 ? [{ ...entry, children }] : [];
  });
  return dropEmptySections(kept);
}

/** Where a section's entries begin and end in the list. */
function sectionRange(list: NavEntry[], title: string): [start: number, end: number] | undefined {
  const start = list.indexOf(title) + 1;
  if (start === 0) return undefined;
  const next = list.findIndex((entry, at) => at >= start && isTitle(entry));
  return [start, next < 0 ? list.length : next];
}

function withoutSection(list: NavEntry[], title: string): NavEntry[] {
  const range = sectionRange(list, title);
  return range ? list.toSpliced(range[0] - 1, range[1] - range[0] + 1) : list;
}

export interface NavInputs {
  user: CurrentUser | null;
  isOfficialBrand: boolean;
  /** Partner applications are taken. */
  partnerGateOpen: boolean;
  hasOnlineShop: boolean;
  dropvexConnected: boolean;
  dynamicPricing: boolean;
  hasOfficialShop: boolean;
  offline: boolean;
}

export interface VisibleNav {
  /** The menu to draw. */
  activeNav: NavEntry[];
  /** The same before the store's own arrangement. */
  gatedNav: NavEntry[];
  /** Also true for the platform's owner. */
  isSuperAdmin: boolean;
  isPlatformOwner: boolean;
}

/** What of the menu a user sees. */
export function visibleNav(inputs: NavInputs): VisibleNav {
  const { user } = inputs;
  const store = user?.store;
  const role = user?.role?.toLowerCase() ?? '';
  if (role === 'kalpay_ops') {
    const nav = ['KalPay', ...KALPAY_OPS_NAV];
    return { activeNav: nav, gatedNav: nav, isSuperAdmin: false, isPlatformOwner: false };
  }
  const isPlatformOwner = role === 'platform_owner';
  const isSuperAdmin = role === 'super_admin' || isPlatformOwner;
  const keys = limitingKeys(user);

  let nav = STORE_NAV;
  for (const [feature, title] of FEATURE_SECTIONS) {
    if (!store?.[feature] || (isPlatformOwner && feature === 'ppobEnabled')) nav = withoutSection(nav, title);
  }
  if (!isSuperAdmin && !store?.marketplaceId && !store?.ownedMarketplace)
    nav = withoutSection(nav, 'MARKETPLACE');
  const onlineShop = sectionRange(nav, 'TOKO ONLINE');
  if (!inputs.hasOnlineShop && onlineShop)
    nav = nav.toSpliced(onlineShop[0], onlineShop[1] - onlineShop[0], ONLINE_ONBOARDING);

  const hidden = new Set<string>();
  if (!inputs.dynamicPricing) hidden.add('price-rules');
  if (role !== 'admin' || !inputs.isOfficialBrand || !inputs.partnerGateOpen) hidden.add('mitra');
  if (keys) hidden.add('susun-menu');
  nav = nav.filter((entry) => {
    if (!isItem(entry)) return true;
    if (entry.needsDropvex && !inputs.dropvexConnected) return false;
    if (entry.needsOfficialShop && !(inputs.hasOfficialShop && inputs.isOfficialBrand)) return false;
    return !hidden.has(entry.key);
  });

  const gatedNav = filterByMenuKeys(
    filterByMenuKeys(nav, keys),
    inputs.offline ? OFFLINE_MENU_KEYS : undefined,
  );
  const arranged = applySidebarLayout(gatedNav, readSidebarLayout(store?.sidebarLayout));
  return {
    activeNav: isPlatformOwner ? withPlatformPpob(arranged, store?.ppobEnabled === true) : arranged,
    gatedNav,
    isSuperAdmin,
    isPlatformOwner,
  };
}

/** The platform owner's digital-product section stands behind the catalogue. */
function withPlatformPpob(nav: NavEntry[], sells: boolean): NavEntry[] {
  const sale = STORE_NAV.filter((entry) => sells && isItem(entry) && entry.key === 'ppob-jual');
  const end = sectionRange(nav, 'KATALOG')?.[1] ?? nav.length;
  return nav.toSpliced(end, 0, 'PPOB', ...sale, ...PLATFORM_PPOB_NAV);
}
