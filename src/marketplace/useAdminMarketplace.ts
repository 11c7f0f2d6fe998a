import { type FetchQueryOptions, useQuery, useQueryClient } from '@tanstack/react-query';
import { ApiError } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { adminMartApi, type Marketplace } from '#marketplace/adminMartApi.ts';
import { martMarketplaceApi } from '#marketplace/martMarketplaceApi.ts';

const TEXTS = {
  id: { mpError: 'Marketplace tidak ditemukan. Pastikan akun ini adalah owner marketplace.' },
  en: { mpError: 'Marketplace not found. Make sure this account is a marketplace owner.' },
} satisfies TextDictionary;

const administered = {
  queryKey: ['admin-marketplace'],
  queryFn: adminMartApi.getMyMarketplace,
  staleTime: 300_000,
};

/** The marketplace that the signed-in account administers. */
export const useAdminMarketplace = () => useQuery(administered);

export const useMarketplaceName = (): string => useAdminMarketplace().data?.name ?? 'Marketplace';

const isNobodys = (failure: unknown) => failure instanceof ApiError && [403, 404].includes(failure.status);

/** What an account reads in place of a page when it administers none. */
export function useMissingMarketplace(): string | undefined {
  const t = useT(TEXTS);
  return isNobodys(useAdminMarketplace().error) ? t('mpError') : undefined;
}

/** The one that the store owns, which its accounts for payments belong to. */
const owned = { queryKey: ['mart-own'], queryFn: martMarketplaceApi.getOwn };

/** Gives the marketplace's id. Every request that carries it waits for it, and fails when it can't be had. */
export const useMarketplaceId = () => useIdFrom(administered);
export const useOwnMarketplaceId = () => useIdFrom(owned);

function useIdFrom(lookup: FetchQueryOptions<Marketplace>): () => Promise<string> {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  return async () => {
    try {
      return (await queryClient.fetchQuery(lookup)).id;
    } catch (failure) {
      throw isNobodys(failure) ? new ApiError(404, t('mpError')) : failure;
    }
  };
}
