import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AppBuild, buildDownloadUrl } from '#platform/apps/apps.ts';
import { BuildModal } from '#platform/apps/BuildModal.tsx';
import { useCapacitorBuild } from '#platform/apps/useAppBuild.ts';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    judul: 'Build APK Admin',
    diunggah: 'AAB selesai dibuild & sudah diunggah ke Google Play.',
    aab: 'AAB selesai dibuild.',
    apk: 'APK selesai dibuild. Pakai "Jalankan di Device" untuk install ke HP, atau unduh langsung.',
    unduh: 'Unduh {file}',
  },
  en: {
    judul: 'Build Admin APK',
    diunggah: 'AAB built successfully and uploaded to Google Play.',
    aab: 'AAB built successfully.',
    apk: 'APK built successfully. Use "Run on Device" to install on your phone, or download it directly.',
    unduh: 'Download {file}',
  },
} satisfies TextDictionary;

/** A build of the cashier app, the platform's own or a brand's: how far it is, and then its file. */
export function NativeBuildModal({ started, onClose }: { started: AppBuild; onClose: () => void }) {
  const t = useT(TEXTS);
  const followed = useCapacitorBuild(started);
  const { build } = followed;
  const isAab = build?.format === 'aab';
  const url = build && buildDownloadUrl(build);
  return (
    <BuildModal {...followed} title={t('judul')} onClose={onClose}>
      <div className="flex flex-col items-start gap-3 rounded-control bg-success-soft p-4 text-small">
        <p>{t(!isAab ? 'apk' : build.track ? 'diunggah' : 'aab')}</p>
        {url && (
          <a href={url} download className={buttonClass('secondary')}>
            <Icon name="solar:download-minimalistic-linear" />
            {t('unduh', { file: isAab ? 'AAB' : 'APK' })}
          </a>
        )}
      </div>
    </BuildModal>
  );
}
