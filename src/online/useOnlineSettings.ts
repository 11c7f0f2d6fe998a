import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { onlineSettingsApi } from '#online/onlineSettings.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: { tersimpan: 'Pengaturan berhasil disimpan' },
  en: { tersimpan: 'Settings saved successfully' },
} satisfies TextDictionary;

const KEY = ['online-settings'];

/** The store's online shop; `settings` is null for a store that has none. */
export function useOnlineSettings() {
  const t = useT(TEXTS);
  const query = useQuery({ queryKey: KEY, queryFn: onlineSettingsApi.get });
  const save = useWrite(onlineSettingsApi.upsert, KEY, { done: t('tersimpan') });
  return {
    settings: query.data ?? null,
    isLoading: query.isLoading,
    isFetching: query.isFetching,
    isError: query.isError,
    error: query.error,
    refetch: query.refetch,
    upsert: save.mutate,
    isSaving: save.isPending,
  };
}
