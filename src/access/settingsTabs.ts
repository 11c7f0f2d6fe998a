import type { CurrentUser } from '#core/auth.ts';
import { isFullAccessRole } from '#core/tokens.ts';

export const SETTINGS_TABS = ['akun', 'toko', 'pajak', 'struk', 'printer', 'keamanan', 'aplikasi'] as const;

export type SettingsTabKey = (typeof SETTINGS_TABS)[number];

/** Everyone has an account of their own, and a device with a printer. */
const OPEN_TO_ALL: SettingsTabKey[] = ['akun', 'printer'];

export function visibleTabs(user: Pick<CurrentUser, 'role' | 'menus'>): SettingsTabKey[] {
  const { role, menus } = user;
  if (isFullAccessRole(role) || !menus) return [...SETTINGS_TABS];
  // The menu, too, shows all entries of a group that is granted as a whole.
  if (menus.includes('settings-group')) return [...SETTINGS_TABS];
  return SETTINGS_TABS.filter((tab) => OPEN_TO_ALL.includes(tab) || menus.includes(`settings-${tab}`));
}

export function activeTab(asked: string | null, visible: SettingsTabKey[]): SettingsTabKey {
  const wanted = asked ?? 'toko';
  return visible.find((tab) => tab === wanted) ?? visible[0] ?? 'toko';
}
