import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { priceRulesApi } from '#promotions/priceRules.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    fiturDiaktifkan: 'Harga Dinamis diaktifkan',
    fiturDimatikan: 'Harga Dinamis dimatikan',
    gagal: 'Gagal menyimpan. Coba lagi.',
  },
  en: {
    fiturDiaktifkan: 'Dynamic Pricing enabled',
    fiturDimatikan: 'Dynamic Pricing disabled',
    gagal: "Couldn't save. Try again.",
  },
} satisfies TextDictionary;

const KEY = ['price-rules', 'config'];

/** The store's switch for dynamic prices. */
export function usePriceRuleConfig() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const query = useQuery({
    queryKey: KEY,
    queryFn: priceRulesApi.getConfig,
    staleTime: 30_000,
  });
  const change = useMutation({
    mutationFn: priceRulesApi.setConfig,
    onSuccess(config) {
      queryClient.setQueryData(KEY, config);
      toast.success(t(config.enabled ? 'fiturDiaktifkan' : 'fiturDimatikan'));
    },
    onError: (failure) => toast.error(failureText(failure, t('gagal'))),
  });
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
