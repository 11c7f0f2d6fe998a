import { useState } from 'react';
import { followJob } from '#platform/apps/followJob.ts';
import { platformApi } from '#platform/platform.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useIsShown } from '#ui/useIsShown.ts';

/**
 * Sends the newest screens to installed apps, and says how that went: to those of a store's slug ("shop") or
 * of a channel ("admin"). Each may get one update at a time.
 */
export function useOtaPublish() {
  const failureText = useFailureText();
  const isShown = useIsShown();
  const [busyKeys, setBusyKeys] = useState<string[]>([]);

  async function follow(target: 'shop' | 'admin', key: string) {
    const { jobId } = await platformApi.publishOta(target, key);
    const job = await followJob({
      read: () => platformApi.getOtaPublish(jobId),
      pauseMs: 3000,
      mostReads: 200,
      isWanted: isShown,
    });
    if (job?.status === 'success')
      toast.success(`Update terkirim. Versi ${job.version}. Aplikasi terpasang memakainya saat dibuka.`);
    else if (job?.status === 'failed') toast.error(job.error || 'Publish gagal');
    else if (job) toast.error('Job tak ditemukan di build agent (mungkin agent restart).');
    else if (isShown()) toast.error('Publish kelamaan, cek log build agent.');
  }

  async function publish(target: 'shop' | 'admin', key: string) {
    if (busyKeys.includes(key)) return;
    setBusyKeys((keys) => [...keys, key]);
    try {
      await follow(target, key);
    } catch (failure) {
      toast.error(failureText(failure, 'Publish gagal'));
    }
    setBusyKeys((keys) => keys.filter((one) => one !== key));
  }

  return { publish, isBusy: (key: string) => busyKeys.includes(key) };
}
