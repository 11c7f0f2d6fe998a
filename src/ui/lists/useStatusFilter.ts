import { type TextDictionary, useT } from '#core/lang.tsx';
import type { ListFilter } from '#ui/lists/listTypes.ts';

const TEXTS = {
  id: { status: 'Status', semuaStatus: 'Semua Status', aktif: 'Aktif', nonaktif: 'Nonaktif' },
  en: { semuaStatus: 'All Statuses', aktif: 'Active', nonaktif: 'Inactive' },
} satisfies TextDictionary;

/** The filter of lists whose rows are switched on and off: "active" or "inactive", under the key "status". */
export function useStatusFilter(): ListFilter<'status'> {
  const t = useT(TEXTS);
  return {
    key: 'status',
    label: t('status'),
    options: [
      { value: '', label: t('semuaStatus') },
      { value: 'active', label: t('aktif') },
      { value: 'inactive', label: t('nonaktif') },
    ],
  };
}
