import type { ReactNode } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { BuildLog } from '#platform/apps/BuildLog.tsx';
import { BuildStatusBadge } from '#platform/apps/BuildStatusBadge.tsx';
import type { FollowedBuild } from '#platform/apps/useAppBuild.ts';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { Spinner } from '#ui/Spinner.tsx';

const TEXTS = {
  id: {
    berjalan: 'Sedang berjalan… (beberapa menit)',
    log: 'Log Build',
    menunggu: 'Menunggu output…',
  },
  en: {
    berjalan: 'Running… (a few minutes)',
    log: 'Build Log',
    menunggu: 'Waiting for output…',
  },
} satisfies TextDictionary;

interface BuildModalProps extends FollowedBuild {
  title: string;
  /** What is built, at the end of the first line. */
  about?: string;
  onClose: () => void;
  /** What a build that succeeded offers. */
  children?: ReactNode;
}

/** Follows a build that was started; it goes on when the dialog is closed. */
export function BuildModal({ title, build, isBusy, failure, about, onClose, children }: BuildModalProps) {
  const t = useT(TEXTS);
  return (
    <Modal isOpen onClose={onClose} title={title} size="lg">
      <div className="flex flex-col gap-4">
        <p
          role="status"
          aria-busy={isBusy}
          className="flex flex-wrap items-center gap-x-3 gap-y-1 text-small"
        >
          <BuildStatusBadge status={build?.status ?? 'queued'} />
          {build && <span className="font-semibold uppercase">{build.format}</span>}
          {isBusy && (
            <span className="flex items-center gap-2 text-ink-soft">
              <Spinner /> {t('berjalan')}
            </span>
          )}
          {about && <span className="ml-auto font-mono text-caption text-ink-soft">{about}</span>}
        </p>
        <ErrorBox message={build?.error ?? failure ?? ''} />
        <div className="flex flex-col gap-1.5">
          <p className="text-small font-medium text-ink-soft">{t('log')}</p>
          <BuildLog log={build?.log || t('menunggu')} label={t('log')} />
        </div>
        {build?.status === 'success' && children}
      </div>
    </Modal>
  );
}
