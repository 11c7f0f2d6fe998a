import { queryOptions } from '@tanstack/react-query';
import { fetchKasAccountsCached, KAS_KEY } from '#finance/kas.ts';

/** The store's accounts, for every screen that names one. */
export const kasQuery = queryOptions({
  queryKey: KAS_KEY,
  queryFn: fetchKasAccountsCached,
  // The cashier works in a tab of its own, and a sale there is seconds old.
  refetchOnWindowFocus: 'always',
});
