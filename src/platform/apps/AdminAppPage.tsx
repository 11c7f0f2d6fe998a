import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { AdminAppCard } from '#platform/apps/AdminAppCard.tsx';
import { type AppBuild, untilBuilt } from '#platform/apps/apps.ts';
import { BuildsOff } from '#platform/apps/BuildsOff.tsx';
import { CustomAppsSection } from '#platform/apps/CustomAppsSection.tsx';
import type { RunnableApp } from '#platform/apps/runnableApp.ts';
import { WhiteLabelAppsSection } from '#platform/apps/WhiteLabelAppsSection.tsx';
import { CAPACITOR_INFO_KEY, platformApi } from '#platform/platform.ts';
import { Loaded } from '#ui/Loaded.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { PageHead } from '#ui/PageHead.tsx';

const TEXTS = {
  id: {
    judul: 'Aplikasi Admin (APK)',
    keterangan:
      'Build APK admin dari shell native Capacitor dan pasang ke HP yang tersambung. Khusus Super Admin.',
    gagal: 'Gagal memuat data',
  },
  en: {
    judul: 'Admin App (APK)',
    keterangan:
      'Builds the admin APK of the native Capacitor shell and installs it on a connected phone. Super Admin only.',
    gagal: 'Failed to load data',
  },
} satisfies TextDictionary;

const NativeBuildModal = lazyPart(
  async () => (await import('#platform/apps/NativeBuildModal.tsx')).NativeBuildModal,
);
const RunOnDeviceModal = lazyPart(
  async () => (await import('#platform/apps/RunOnDeviceModal.tsx')).RunOnDeviceModal,
);

/** The cashier app: the platform's own, those of its brands, and those that one store alone can use. */
export default function AdminAppPage() {
  const t = useT(TEXTS);
  const query = useQuery({
    queryKey: CAPACITOR_INFO_KEY,
    queryFn: platformApi.getCapacitorInfo,
    refetchInterval: ({ state }) => untilBuilt(state.data && [state.data]),
  });
  const [followed, setFollowed] = useState<AppBuild>();
  const [running, setRunning] = useState<RunnableApp>();
  return (
    <div className="flex flex-col gap-4">
      <PageHead title={t('judul')} description={t('keterangan')} />
      <Loaded query={query} failed={t('gagal')}>
        {(info) => (
          <>
            {!info.buildEnabled && <BuildsOff />}
            <AdminAppCard info={info} onBuild={setFollowed} onRun={setRunning} />
            <WhiteLabelAppsSection onBuild={setFollowed} onRun={setRunning} />
            <CustomAppsSection />
          </>
        )}
      </Loaded>
      {followed && <NativeBuildModal started={followed} onClose={() => setFollowed(undefined)} />}
      {running && <RunOnDeviceModal app={running} onClose={() => setRunning(undefined)} />}
    </div>
  );
}
