import { skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import type { OtaCheckResult } from '#shell/appUpdate.ts';
import { useOtaStatus } from '#shell/useOtaStatus.ts';

const PROGRESS = ['ota-progress'];

/** The version of the phone app's screens, and a newer one on request; the same for all who show it. */
export function useOtaUpdate() {
  const queryClient = useQueryClient();
  const status = useOtaStatus();
  const { data: percent = null } = useQuery<number | null>({ queryKey: PROGRESS, queryFn: skipToken });
  const report = (now: number | null) => queryClient.setQueryData(PROGRESS, now);

  async function download(): Promise<OtaCheckResult | null> {
    if (typeof queryClient.getQueryData(PROGRESS) === 'number') return null;
    report(0);
    try {
      const { periksaPembaruanManual } = await import('#shell/appUpdate.ts');
      const result = await periksaPembaruanManual(report);
      await status.refetch();
      return result;
    } finally {
      report(null);
    }
  }

  return {
    ota: status.data ?? null,
    downloading: percent !== null,
    downloadPercent: percent,
    download,
  };
}
