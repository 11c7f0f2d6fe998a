import { Link } from 'react-router';
import { useT } from '#core/lang.tsx';
import { OFFLINE_TEXTS } from '#shell/offlineTexts.ts';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

/** Stands in for a screen that needs the network. */
export function OfflineGate() {
  const t = useT(OFFLINE_TEXTS);
  return (
    <div className="flex min-h-[60dvh] flex-col items-center justify-center py-6 text-center">
      <span className="flex size-16 items-center justify-center rounded-card bg-warning-soft text-warning">
        <Icon name="solar:wi-fi-off-linear" className="size-8" />
      </span>
      <h1 className="mt-4 text-title text-balance">{t('gateHeading')}</h1>
      <p className="mt-2 max-w-100 text-pretty text-ink-soft">{t('gateBody')}</p>
      <Link to="/pos" className={buttonClass('primary', 'mt-6')}>
        {t('gateCta')}
      </Link>
    </div>
  );
}
