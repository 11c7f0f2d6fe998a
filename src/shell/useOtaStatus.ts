import { useQuery } from '@tanstack/react-query';
import { isNativeApp } from '#core/phone.ts';

/** Whether the phone app has newer screens. Browsers never load the updater. */
export function useOtaStatus() {
  return useQuery({
    queryKey: ['ota-status'],
    queryFn: async () => (await import('#shell/appUpdate.ts')).readOtaStatus(),
    enabled: isNativeApp(),
    refetchInterval: 15 * 60_000,
    refetchOnWindowFocus: 'always',
  });
}
