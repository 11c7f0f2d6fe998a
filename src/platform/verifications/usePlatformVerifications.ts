import { platformApi, VERIFICATIONS_KEY } from '#platform/platform.ts';
import type { StoreVerification } from '#platform/verifications/storeVerification.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const NONE = { pending: 0, approved: 0, rejected: 0 };

/** The stores of one status, with how many there are of each. */
export function usePlatformVerifications() {
  const list = usePagedList({
    key: VERIFICATIONS_KEY,
    filters: { status: 'pending' },
    all: () => platformApi.listVerifications(),
    keep: (store: StoreVerification, filters) => store.status === filters.status,
  });
  const { answer } = list;
  return { list, counts: answer && (answer.counts ?? NONE) };
}
