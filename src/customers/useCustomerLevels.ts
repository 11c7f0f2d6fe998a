import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type CustomerLevel, customerLevelsApi, LEVELS_KEY } from '#customers/customerLevels.ts';
import { readList } from '#offline/readList.ts';
import { useRecordWrites } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: { ditambahkan: 'Level ditambahkan', diperbarui: 'Level diperbarui', dihapus: 'Level dihapus' },
  en: { ditambahkan: 'Level added', diperbarui: 'Level updated', dihapus: 'Level deleted' },
} satisfies TextDictionary;

const NO_LEVELS: CustomerLevel[] = [];

/** Every level of the store, newest first, to choose from and to name a customer's level by. */
export function useCustomerLevels() {
  const query = useQuery({
    queryKey: [...LEVELS_KEY, 'all'],
    queryFn: () => readList('customer-levels-list', {}, () => customerLevelsApi.list({ sort: 'newest' })),
    staleTime: 60_000,
  });
  return { ...query, levels: query.data ?? NO_LEVELS };
}

export function useCustomerLevelWrites() {
  const t = useT(TEXTS);
  return useRecordWrites({
    key: LEVELS_KEY,
    create: customerLevelsApi.create,
    update: ({ id, body }) => customerLevelsApi.update(id, body),
    remove: customerLevelsApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
}
