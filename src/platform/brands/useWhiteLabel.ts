import type { WhiteLabelClient } from '#partners/whiteLabel.ts';
import { WHITE_LABEL_KEY, whiteLabelApi } from '#platform/brands/brands.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

/** So many are answered at once. A search finds the others. */
const MOST = 100;

/** The brands of one status, or all of them. */
export const useWhiteLabel = (status?: string) =>
  usePagedList<WhiteLabelClient, { search: string; status?: string; limit: number }>({
    key: WHITE_LABEL_KEY,
    params: ({ search }) => ({ search: search.trim(), status, limit: MOST }),
    all: whiteLabelApi.list,
  });
