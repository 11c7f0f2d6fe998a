import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AppBuild, buildDownloadUrl, versionText } from '#platform/apps/apps.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = { id: { unduh: 'Unduh {file}' }, en: { unduh: 'Download {file}' } } satisfies TextDictionary;

/** The file that came of a build, where one did. */
export function BuildFile({ build }: { build: AppBuild }) {
  const t = useT(TEXTS);
  const url = build.status === 'success' && buildDownloadUrl(build);
  const file = `${build.format === 'aab' ? 'AAB' : 'APK'} ${versionText(build)}`;
  if (!url) return null;
  return (
    <a
      href={url}
      target="_blank"
      rel="noreferrer"
      aria-label={t('unduh', { file })}
      className="numeric flex h-11 w-fit items-center gap-1 text-small font-medium whitespace-nowrap text-accent hover:underline"
    >
      <Icon name="solar:download-minimalistic-linear" className="size-4" />
      {file}
    </a>
  );
}
