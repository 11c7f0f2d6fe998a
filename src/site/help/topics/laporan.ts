import type { HelpCategory } from '#site/help/help.ts';

export const laporan: HelpCategory = {
  id: 'laporan',
  title: 'Laporan & Akuntansi',
  icon: 'solar:chart-2-bold-duotone',
  topics: [],
};
