import { useState } from 'react';
import { useLocation } from 'react-router';
import { cn } from '#core/cn.ts';
import { useT } from '#core/lang.tsx';
import { isUnder } from '#core/publicPaths.ts';
import { SYNC_PANEL_TEXTS } from '#offline/phone/syncPanelTexts.ts';
import { useSyncQueue } from '#offline/phone/useSyncQueue.ts';
import { WaitingChanges } from '#offline/phone/WaitingChanges.tsx';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';

/** Keeps the phone's queue going, and leads to the changes that have not reached the backend. */
export function SyncQueuePanel() {
  const t = useT(SYNC_PANEL_TEXTS);
  const queue = useSyncQueue();
  const [isOpen, setOpen] = useState(false);
  const isAtCashier = isUnder(useLocation().pathname, '/pos');
  const { stuck, moving, others } = queue.waiting;
  const count = stuck.length + moving.length + others.length;
  // Emptied, it must not open by itself over the next write's screen.
  if (isOpen && count === 0) setOpen(false);
  // It would cover keys and buttons of a payment, and can wait until the cashier is done.
  if (count === 0 || isAtCashier) return null;

  return (
    <>
      {isOpen && (
        <button
          type="button"
          aria-label={t('tutup')}
          className="fixed inset-0 z-30"
          onClick={() => setOpen(false)}
        />
      )}
      <div className="pointer-events-none fixed bottom-34 left-4 z-30 float-foot flex flex-col items-start gap-2 *:pointer-events-auto md:bottom-4 md:left-68">
        {isOpen && (
          <section
            aria-label={t('judulPanel')}
            className="max-h-[60dvh] w-80 max-w-[calc(100vw-2rem)] overflow-y-auto rounded-card border border-line bg-surface p-4 text-body text-ink shadow-overlay"
          >
            <header className="flex items-center justify-between">
              <h2 className="text-section">{t('judulPanel')}</h2>
              <IconButton
                icon="solar:close-circle-linear"
                label={t('tutup')}
                className="-mr-3"
                onClick={() => setOpen(false)}
              />
            </header>
            <WaitingChanges queue={queue} />
          </section>
        )}
        <button
          type="button"
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
          className={cn(
            'flex h-11 items-center gap-2 rounded-full px-4 text-small font-semibold text-on-accent shadow-raised',
            stuck.length > 0 ? 'bg-danger' : 'bg-ink',
          )}
        >
          <Icon name="solar:cloud-off-linear" />
          {t('belumTersinkron', { n: count })}
        </button>
      </div>
    </>
  );
}
