import { type QueryKey, useQuery } from '@tanstack/react-query';
import type { DomainStatus } from '#partners/whiteLabel.ts';

const ASK_AGAIN_MS = 12_000;

interface DomainStatusQuery {
  /** Of the record that the domain belongs to. */
  key: QueryKey;
  ask: () => Promise<DomainStatus>;
  /** Only a domain of the partner's own has to be moved. */
  isOwn: boolean;
}

/** Whether a brand's own domain is connected; asked again until it is. */
export const useDomainStatus = ({ key, ask, isOwn }: DomainStatusQuery) =>
  useQuery({
    queryKey: [...key, 'domain-status'],
    queryFn: ask,
    enabled: isOwn,
    refetchInterval: ({ state }) => (state.data && state.data.status !== 'pending' ? false : ASK_AGAIN_MS),
  });
