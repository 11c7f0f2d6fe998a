import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { apiFetch, qs } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useTwaBuild } from '#platform/apps/useTwaBuild.ts';
import type { MarketplaceInstance } from '#platform/marketplaces/marketplaceInstance.ts';
import { PosLiteBuildStatus } from '#platform/marketplaces/PosLiteBuildStatus.tsx';
import { platformApi } from '#platform/platform.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { Modal } from '#ui/Modal.tsx';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    judul: 'APK POS Lite · {name}',
    keterangan:
      'Build aplikasi Android POS Lite khusus marketplace ini. Ikon, nama, dan identitas app ikut logo/nama marketplace.',
    isiDomain:
      'Isi Domain Marketplace dulu (tab Edit) sebelum build APK. Dipakai sebagai domain POS Lite (pos.{domain}).',
    belumPernah: 'Belum pernah di-build untuk marketplace ini.',
    gagalMemuat: 'Gagal memuat APK terakhir',
    unduh: 'Unduh APK',
    build: 'Build APK Baru',
    membangun: 'Membangun...',
    dimulai: 'Build APK dimulai',
  },
  en: {
    judul: 'POS Lite APK · {name}',
    keterangan:
      'Build the Android POS Lite app for this marketplace. Icon, name, and app identity follow the marketplace logo/name.',
    isiDomain:
      'Set the Marketplace Domain first (Edit tab) before building. Used as the POS Lite domain (pos.{domain}).',
    belumPernah: 'Never built for this marketplace yet.',
    gagalMemuat: 'Failed to load the latest APK',
    unduh: 'Download APK',
    build: 'Build New APK',
    membangun: 'Building...',
    dimulai: 'APK build started',
  },
} satisfies TextDictionary;

interface PosLiteApk {
  fileName: string;
  appName?: string;
  versionName?: string;
}

interface PosLiteBuildDialogProps {
  mp: MarketplaceInstance;
  onClose: () => void;
}

/** The Android app in which a marketplace's sellers sell: the latest one, and a new build. */
export function PosLiteBuildDialog({ mp, onClose }: PosLiteBuildDialogProps) {
  const t = useT(TEXTS);
  return (
    <Modal isOpen onClose={onClose} title={t('judul', { name: mp.name })}>
      <div className="flex flex-col gap-4">
        <p className="text-small text-ink-soft">{t('keterangan')}</p>
        {mp.martDomain ? (
          <Builder marketplaceId={mp.id} host={`pos.${mp.martDomain}`} />
        ) : (
          <p className="rounded-control bg-warning-soft px-3 py-2.5 text-small">
            {t('isiDomain', { domain: '<martDomain>' })}
          </p>
        )}
      </div>
    </Modal>
  );
}

function Builder({ marketplaceId, host }: { marketplaceId: string; host: string }) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const [buildId, setBuildId] = useState<string>();
  const { build, isLoading } = useTwaBuild(buildId);
  const preview = useQuery({
    queryKey: ['lite-brand-preview', host],
    queryFn: () => apiFetch<{ apk?: PosLiteApk | null }>(`/public/lite/brand${qs({ host })}`),
  });
  const start = useWrite(
    async () => setBuildId((await platformApi.startPosLiteBuild(marketplaceId)).id),
    ['platform', 'twa', 'build'],
    { done: t('dimulai') },
  );
  // A build of which nothing is known yet is under way, too.
  const isBusy = start.isPending || isLoading || build?.status === 'queued' || build?.status === 'running';
  const isDone = build?.status === 'success';
  useEffect(() => {
    if (isDone) void queryClient.invalidateQueries({ queryKey: ['lite-brand-preview', host] });
  }, [isDone, host, queryClient]);

  const built = isDone && build.apkUrl ? { ...build, fileName: build.apkUrl } : undefined;
  return (
    <>
      {buildId && <PosLiteBuildStatus build={build} isBusy={isBusy} />}
      {built && <ApkLink apk={built} />}
      {!buildId && (
        <Loaded query={preview} failed={t('gagalMemuat')} rows={1}>
          {({ apk }) =>
            apk ? <ApkLink apk={apk} /> : <p className="text-small text-ink-soft">{t('belumPernah')}</p>
          }
        </Loaded>
      )}
      <Button look="primary" busy={isBusy} onClick={() => start.mutate(undefined)}>
        {t(isBusy ? 'membangun' : 'build')}
      </Button>
    </>
  );
}

function ApkLink({ apk: { fileName, appName, versionName } }: { apk: PosLiteApk }) {
  const t = useT(TEXTS);
  return (
    <a
      href={`/downloads/${encodeURIComponent(fileName)}`}
      download={fileName}
      className={buttonClass('secondary')}
    >
      <Icon name="solar:download-minimalistic-linear" />
      {t('unduh')} · {appName} v{versionName}
    </a>
  );
}
