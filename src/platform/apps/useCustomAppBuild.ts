import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';
import type { CustomAppRecord } from '#platform/apps/apps.ts';
import { followJob } from '#platform/apps/followJob.ts';
import { CUSTOM_APPS_KEY, platformApi } from '#platform/platform.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useIsShown } from '#ui/useIsShown.ts';

interface FollowedJob {
  key: string;
  brandName: string;
  jobId: string;
}

/** The backend's list doesn't tell of a build that is under way: the tab remembers it over a reload. */
const STORED = 'kalvoro_custom_app_build';

/** Builds a store's own app, one at a time, and says how it ended. */
export function useCustomAppBuild() {
  const queryClient = useQueryClient();
  const failureText = useFailureText();
  const isShown = useIsShown();
  const [busyKey, setBusyKey] = useState<string>();

  async function follow({ brandName, jobId }: FollowedJob) {
    const job = await followJob({
      read: () => platformApi.getCustomAppBuild(jobId),
      pauseMs: 3000,
      mostReads: 300,
      isWanted: isShown,
    });
    if (!isShown()) return;
    if (job?.status === 'success') toast.success(`APK ${brandName} siap diunduh.`);
    else if (job?.status === 'failed') toast.error(job.error || 'Build gagal');
    else if (job) toast.error('Job tak ditemukan di build agent (mungkin agent restart).');
    else toast.error('Build kelamaan, cek log build agent.');
  }

  async function during(key: string, work: () => Promise<void>) {
    setBusyKey(key);
    try {
      await work();
    } catch (failure) {
      toast.error(failureText(failure, 'Build gagal'));
    }
    // Who comes back to the page goes on with it.
    if (!isShown()) return;
    writeTabRecord(STORED);
    setBusyKey(undefined);
    void queryClient.invalidateQueries({ queryKey: CUSTOM_APPS_KEY });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    const job = readTabRecord<FollowedJob>(STORED);
    if (job) void during(job.key, () => follow(job));
  }, []);

  const build = ({ key, brandName }: CustomAppRecord) =>
    during(key, async () => {
      const { jobId, versionName } = await platformApi.buildCustomApp(key);
      toast.success(`Build ${brandName} v${versionName} dimulai, biasanya 3-6 menit.`);
      const job = { key, brandName, jobId };
      writeTabRecord(STORED, job);
      await follow(job);
    });

  return { busyKey, build };
}
