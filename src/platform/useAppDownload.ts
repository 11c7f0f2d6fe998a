import { useQuery } from '@tanstack/react-query';
import { platformApi } from '#platform/platform.ts';

/** The phone app that the platform offers, the same answer for all who show it. */
export function useAppDownload() {
  return useQuery({
    queryKey: ['capacitor-download-info'],
    queryFn: platformApi.getCapacitorDownloadInfo,
  });
}
