import type { HelpCategory } from '#site/help/help.ts';

export const staffAkses: HelpCategory = {
  id: 'staff-akses',
  title: 'Staff, Role & Outlet',
  icon: 'solar:shield-user-bold-duotone',
  topics: [],
};
