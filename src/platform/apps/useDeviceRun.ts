import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { followJob } from '#platform/apps/followJob.ts';
import type { RunnableApp } from '#platform/apps/runnableApp.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useIsShown } from '#ui/useIsShown.ts';

const TEXTS = {
  id: {
    berjalan: 'App berjalan di device',
    gagalInstall: 'Install / launch gagal',
    gagalJalan: 'Gagal menjalankan',
    gagalBuild: 'Build gagal',
    belumSelesai: 'Build belum selesai. APK terakhir yang dipasang.',
  },
  en: {
    berjalan: 'App running on device',
    gagalInstall: 'Install / launch failed',
    gagalJalan: 'Failed to run',
    gagalBuild: 'Build failed',
    belumSelesai: "The build hasn't finished. The latest APK is installed.",
  },
} satisfies TextDictionary;

/** Installs an app on a phone of the build machine and opens it there, newly built or as it was built last. */
export function useDeviceRun(app: RunnableApp) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const isShown = useIsShown();
  const [stage, setStage] = useState<'idle' | 'building' | 'installing'>('idle');
  const [buildLog, setBuildLog] = useState('');
  const [runLog, setRunLog] = useState('');

  async function install(serial: string) {
    setStage('installing');
    setRunLog('');
    try {
      const { success, log } = await app.run(serial);
      setRunLog(log);
      if (success) toast.success(t('berjalan'));
      else toast.error(t('gagalInstall'));
    } catch (failure) {
      toast.error(failureText(failure, t('gagalJalan')));
    }
    setStage('idle');
  }

  async function buildAndInstall(serial: string) {
    setStage('building');
    setBuildLog('');
    setRunLog('');
    try {
      const { id } = await app.build();
      const refresh = () => queryClient.invalidateQueries({ queryKey: app.list });
      void refresh();
      const build = await followJob({
        read: () => app.readBuild(id),
        pauseMs: 2000,
        readsAtOnce: true,
        mostReads: 300,
        isWanted: isShown,
        onRead: ({ log = '' }) => setBuildLog(log),
      });
      if (!isShown()) return;
      void refresh();
      if (build?.status === 'failed') throw new Error(build.error || t('gagalBuild'));
      if (!build) toast.warning(t('belumSelesai'));
    } catch (failure) {
      toast.error(failureText(failure, t('gagalBuild')));
      return setStage('idle');
    }
    await install(serial);
  }

  return { stage, output: runLog || buildLog, install, buildAndInstall };
}
