import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { AppBuild } from '#platform/apps/apps.ts';

const TEXTS = {
  id: {
    success: 'Build berhasil',
    failed: 'Build gagal',
    running: 'Sedang build... (bisa beberapa menit)',
    queued: 'Menunggu antrean...',
    log: 'Lihat log build',
  },
  en: {
    success: 'Build succeeded',
    failed: 'Build failed',
    running: 'Building... (can take a few minutes)',
    queued: 'Waiting in queue...',
    log: 'View build log',
  },
} satisfies TextDictionary;

const LOOKS: Partial<Record<string, string>> = { success: 'bg-success-soft', failed: 'bg-danger-soft' };

/** How far a build has come, with what it has written. */
export function PosLiteBuildStatus({ build, isBusy }: { build?: AppBuild; isBusy: boolean }) {
  const t = useT(TEXTS);
  return (
    <div
      aria-busy={isBusy}
      className={cn('flex flex-col gap-2 rounded-control bg-accent-soft p-3', LOOKS[build?.status ?? ''])}
    >
      <p role="status" className="font-semibold">
        {!build && isBusy ? '...' : t(build?.status ?? 'queued')}
      </p>
      {build?.status === 'failed' && build.error && <p className="text-small">{build.error}</p>}
      {build?.log && (
        <details className="text-small">
          <summary className="cursor-pointer">{t('log')}</summary>
          <pre className="mt-2 max-h-60 overflow-auto font-mono text-caption whitespace-pre-wrap">
            {build.log}
          </pre>
        </details>
      )}
    </div>
  );
}
