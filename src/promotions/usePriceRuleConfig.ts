import { useQuery, useQueryClient } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { priceRulesApi } from '#promotions/priceRules.ts';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: { fiturDiaktifkan: 'Harga Dinamis diaktifkan', fiturDimatikan: 'Harga Dinamis dimatikan' },
  en: { fiturDiaktifkan: 'Dynamic Pricing enabled', fiturDimatikan: 'Dynamic Pricing disabled' },
} satisfies TextDictionary;

const KEY = ['price-rules', 'config'];

/** The store's switch for dynamic prices. */
export function usePriceRuleConfig() {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const query = useQuery({
    queryKey: KEY,
    queryFn: priceRulesApi.getConfig,
    staleTime: 30_000,
  });
  const change = useWrite(async (enabled: boolean) => {
    const config = await priceRulesApi.setConfig(enabled);
    queryClient.setQueryData(KEY, config);
    toast.success(t(config.enabled ? 'fiturDiaktifkan' : 'fiturDimatikan'));
  }, KEY);
  return {
    enabled: query.data?.enabled ?? false,
    isLoading: query.isLoading,
    /** Why it isn't known. */
    error: query.data ? null : query.error,
    refetch: query.refetch,
    setEnabled: change.mutate,
    isSaving: change.isPending,
  };
}
