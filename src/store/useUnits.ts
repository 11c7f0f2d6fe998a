import { useQuery } from '@tanstack/react-query';
import { apiFetch } from '#core/api.ts';

const DEFAULT_UNITS = ['pcs', 'kg', 'gram', 'liter', 'ml', 'pack', 'lusin'];

/** The store's units of measure; the usual ones while its own could not be read. */
export function useUnits(): string[] {
  const { data } = useQuery({
    queryKey: ['units'],
    queryFn: () => apiFetch<string[]>('/units'),
    staleTime: Number.POSITIVE_INFINITY,
  });
  return data ?? DEFAULT_UNITS;
}
