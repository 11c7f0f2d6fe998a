import { skipToken, useQuery, useQueryClient } from '@tanstack/react-query';
import { isNativeApp } from '#core/phone.ts';
import { readStored } from '#core/storage.ts';
import type { OtaCheckResult, OtaStatus } from '#shell/appUpdate.ts';

const PROGRESS = ['ota-progress'];

/** Browsers never load the updater. */
const loadUpdater = () => import('#shell/appUpdate.ts');

async function readStatus(): Promise<(OtaStatus & { downloaded: boolean }) | null> {
  const { cekStatusOta, forgetPending, PENDING_VERSION } = await loadUpdater();
  const status = await cekStatusOta();
  if (!status) return null;
  // What waits to run has been taken back by the platform, or runs already.
  if (status.serverVersion !== null && status.upToDate) forgetPending();
  return { ...status, downloaded: !status.upToDate && readStored(PENDING_VERSION) === status.serverVersion };
}

/** The version of the phone app's screens, and a newer one on request; the same for all who show it. */
export function useOtaUpdate() {
  const queryClient = useQueryClient();
  const status = useQuery({
    queryKey: ['ota-status'],
    queryFn: readStatus,
    enabled: isNativeApp(),
    refetchInterval: 15 * 60_000,
    refetchOnWindowFocus: 'always',
  });
  const { data: percent = null } = useQuery<number | null>({ queryKey: PROGRESS, queryFn: skipToken });
  const report = (now: number | null) => queryClient.setQueryData(PROGRESS, now);

  async function download(): Promise<OtaCheckResult | null> {
    if (typeof queryClient.getQueryData(PROGRESS) === 'number') return null;
    report(0);
    try {
      const { periksaPembaruanManual } = await loadUpdater();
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
