import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AppBuild, buildDownloadUrl, versionText } from '#platform/apps/apps.ts';
import { BuildModal } from '#platform/apps/BuildModal.tsx';
import { PlayTrack } from '#platform/apps/PlayTrack.tsx';
import { useTwaBuild } from '#platform/apps/useAppBuild.ts';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { QrCode } from '#ui/QrCode.tsx';

const TEXTS = {
  id: {
    apkSiap: 'APK siap diunduh',
    aabSiap: 'AAB siap diunggah',
    apkCara: 'Scan QR dari HP, atau buka link untuk install. {v}.',
    aabCara: 'Unggah file .aab ini ke Google Play Console. {v}.',
    bukaApk: 'Buka Link APK',
    unduhAab: 'Unduh AAB',
    penuh: 'Agar tampil full-screen (tanpa address bar):',
    penuhCara:
      'Domain {host} harus sudah deploy ulang agar /.well-known/assetlinks.json menyajikan package {pkg}. Lalu install ulang APK (verifikasi App Links terjadi saat install). Jika masih ada address bar, package/SHA belum cocok.',
  },
  en: {
    apkSiap: 'APK ready to download',
    aabSiap: 'AAB ready to upload',
    apkCara: 'Scan QR from your phone, or open the link to install. {v}.',
    aabCara: 'Upload this .aab file to Google Play Console. {v}.',
    bukaApk: 'Open APK Link',
    unduhAab: 'Download AAB',
    penuh: 'To display full-screen (without address bar):',
    penuhCara:
      "Domain {host} must be redeployed so /.well-known/assetlinks.json serves package {pkg}. Then reinstall the APK (App Links verification happens at install time). If the address bar persists, the package/SHA doesn't match.",
  },
} satisfies TextDictionary;

interface TwaBuildModalProps {
  started: AppBuild;
  /** The domain that the app opens. */
  host: string;
  onClose: () => void;
}

/** A build of a store's app: how far it is, and then its file. */
export function TwaBuildModal({ started, host, onClose }: TwaBuildModalProps) {
  const t = useT(TEXTS);
  const followed = useTwaBuild(started);
  const { build } = followed;
  const isAab = build?.format === 'aab';
  const path = build && buildDownloadUrl(build);
  // With the host, for the phone that scans it.
  const url = path && new URL(path, location.origin).href;
  return (
    <BuildModal {...followed} title={isAab ? 'Build AAB' : 'Build APK'} about={host} onClose={onClose}>
      {url && (
        <div className="flex flex-wrap items-center gap-4 rounded-control bg-success-soft p-4 text-small">
          {!isAab && (
            <span className="rounded-control bg-surface p-1">
              <QrCode text={url} size={120} />
            </span>
          )}
          <div className="flex min-w-60 flex-1 flex-col gap-1.5">
            {!build.track && <p className="font-semibold text-success">{t(isAab ? 'aabSiap' : 'apkSiap')}</p>}
            <p className="font-mono text-caption break-all">{url}</p>
            {build.track ? (
              <PlayTrack build={build} />
            ) : (
              <p>{t(isAab ? 'aabCara' : 'apkCara', { v: versionText(build) })}</p>
            )}
            <a
              href={url}
              target="_blank"
              rel="noreferrer"
              className={buttonClass('secondary', 'mt-1 self-start')}
            >
              <Icon name="solar:download-minimalistic-linear" />
              {t(isAab ? 'unduhAab' : 'bukaApk')}
            </a>
          </div>
        </div>
      )}
      {!isAab && (
        <p className="rounded-control bg-info-soft p-3 text-caption">
          <span className="block font-semibold">{t('penuh')}</span>
          {t('penuhCara', { host, pkg: build?.packageId ?? '' })}
        </p>
      )}
    </BuildModal>
  );
}
