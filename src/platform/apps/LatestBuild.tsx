import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AppBuild, buildDownloadUrl, versionText } from '#platform/apps/apps.ts';
import { BuildStatusBadge } from '#platform/apps/BuildStatusBadge.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { lihat: 'Lihat build {name}', log: 'Lihat log', unduh: 'Unduh {file}' },
  en: { lihat: 'View build of {name}', log: 'View log', unduh: 'Download {file}' },
} satisfies TextDictionary;

interface LatestBuildProps {
  build: AppBuild | null;
  /** Whose build it is, for who hears the screen. */
  name: string;
  /** Shows how it went. */
  onOpen: (build: AppBuild) => void;
}

/** How an app's newest build ended, with the way to its log and to its file. */
export function LatestBuild({ build, name, onOpen }: LatestBuildProps) {
  const t = useT(TEXTS);
  if (!build) return '–';
  const url = build.status === 'success' && buildDownloadUrl(build);
  const file = `${build.format === 'aab' ? 'AAB' : 'APK'} ${versionText(build)}`;
  return (
    <span className="flex flex-wrap items-center gap-x-2">
      <button
        type="button"
        aria-label={t('lihat', { name })}
        title={t('lihat', { name })}
        onClick={() => onOpen(build)}
        className="flex h-11 items-center gap-2 text-small font-medium whitespace-nowrap text-accent hover:underline"
      >
        <BuildStatusBadge status={build.status} />
        {build.status !== 'success' && t('log')}
      </button>
      {url && (
        <a
          href={url}
          target="_blank"
          rel="noreferrer"
          aria-label={t('unduh', { file })}
          className="numeric flex h-11 items-center gap-1 text-small font-medium whitespace-nowrap text-accent hover:underline"
        >
          <Icon name="solar:download-minimalistic-linear" className="size-4" />
          {file}
        </a>
      )}
    </span>
  );
}
