import { type TextDictionary, useT } from '#core/lang.tsx';
import type { AppBuild } from '#platform/apps/apps.ts';
import { BuildStatusBadge } from '#platform/apps/BuildStatusBadge.tsx';

const TEXTS = {
  id: { lihat: 'Lihat build {name}', log: 'Lihat log' },
  en: { lihat: 'View build of {name}', log: 'View log' },
} satisfies TextDictionary;

export interface BuildChipProps {
  build: AppBuild;
  /** Whose build it is, for who hears the screen. */
  name: string;
  /** Shows how it went. */
  onOpen: (build: AppBuild) => void;
}

/** How an app's newest build ended, with the way to its log. */
export function BuildChip({ build, name, onOpen }: BuildChipProps) {
  const t = useT(TEXTS);
  return (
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
  );
}
