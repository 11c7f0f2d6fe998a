import { queryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { ApiError } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { adminMartApi } from '#marketplace/adminMartApi.ts';

const TEXTS = {
  id: { mpError: 'Marketplace tidak ditemukan. Pastikan akun ini adalah owner marketplace.' },
  en: { mpError: 'Marketplace not found. Make sure this account is a marketplace owner.' },
} satisfies TextDictionary;

const administered = queryOptions({
  queryKey: ['admin-marketplace'],
  queryFn: adminMartApi.getMyMarketplace,
  staleTime: 300_000,
});

/** The marketplace that the signed-in account administers. */
export const useAdminMarketplace = () => useQuery(administered);

export const useMarketplaceName = (): string => useAdminMarketplace().data?.name ?? 'Marketplace';

/** Gives the marketplace's id. Every request that carries it waits for it, and fails when it can't be had. */
export function useMarketplaceId(): () => Promise<string> {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  return async () => {
    try {
      return (await queryClient.fetchQuery(administered)).id;
    } catch (failure) {
      const isNobodys = failure instanceof ApiError && [403, 404].includes(failure.status);
      throw isNobodys ? new ApiError(failure.status, t('mpError')) : failure;
    }
  };
}
