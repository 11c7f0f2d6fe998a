import { useMemo, useSyncExternalStore } from 'react';
import { useLocation } from 'react-router';

const never = () => () => {};

/** False while the prerendered page becomes live: until then it must draw what the server drew. */
export function useHydrated(): boolean {
  return useSyncExternalStore(
    never,
    () => true,
    () => false,
  );
}

/** The address's query; empty in the prerendered page, which serves every query. */
export function useQueryParams(): URLSearchParams {
  const { search } = useLocation();
  const hydrated = useHydrated();
  return useMemo(() => new URLSearchParams(hydrated ? search : ''), [search, hydrated]);
}
