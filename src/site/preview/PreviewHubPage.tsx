import { Link } from 'react-router';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { PhonePanel } from '#site/preview/PhonePanel.tsx';
import { PREVIEW_SCREEN_GROUPS } from '#site/preview/previewScreens.ts';
import { usePreviewHub } from '#site/preview/usePreviewHub.ts';
import { WidePanel } from '#site/preview/WidePanel.tsx';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { Icon } from '#ui/Icon.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: { saatIni: '(saat ini)', syncTooltip: 'Klik di satu panel → panel lain ikut pindah' },
  en: { saatIni: '(current)', syncTooltip: 'Click in one panel → other panels follow' },
} satisfies TextDictionary;

/** The app's own screens side by side in several sizes, which follow each other. */
export default function PreviewHubPage() {
  usePageTitle('Preview');
  const t = useT(TEXTS);
  const { path, group, isSynced, setSynced, round, frames, refresh, navigate } = usePreviewHub();
  const options = group.screens.map((screen) => ({ id: screen.path, name: screen.title }));
  if (!options.some(({ id }) => id === path)) options.unshift({ id: path, name: `${path} ${t('saatIni')}` });
  return (
    <div className="flex flex-col md:h-dvh">
      <header className="flex flex-wrap items-center gap-2 border-b border-line bg-surface px-3 py-2">
        <Link to="/" className={buttonClass('ghost', 'px-2')}>
          <Icon name="solar:arrow-left-linear" />
          Hub
        </Link>
        {PREVIEW_SCREEN_GROUPS.map(({ key, label, highlight, screens }) => (
          <button
            key={key}
            type="button"
            aria-pressed={key === group.key}
            onClick={() => navigate(screens[0]!.path)}
            className={cn(
              'h-11 rounded-control px-3 font-semibold',
              key === group.key ? `${highlight} text-on-accent` : 'text-ink-soft hover:bg-surface-muted',
            )}
          >
            {label}
          </button>
        ))}
        <span className="ml-2 text-small text-ink-soft">Screen</span>
        <SearchableSelect
          options={options}
          value={path}
          onChange={(next) => navigate(next)}
          className="w-55 max-w-55"
        />
        <Button aria-pressed={isSynced} title={t('syncTooltip')} onClick={() => setSynced(!isSynced)}>
          Sync: {isSynced ? 'ON' : 'OFF'}
        </Button>
        <Button icon="solar:refresh-linear" title="Refresh (Ctrl+R)" onClick={refresh}>
          Refresh
        </Button>
        <a href={path} target="_blank" rel="noreferrer" className={buttonClass('ghost')}>
          Open tab
        </a>
        <span className="ml-auto flex items-center gap-2 text-small text-ink-soft">
          <span aria-hidden className="size-2 animate-ping rounded-full bg-success" />
          Live
        </span>
      </header>
      <main ref={frames} className="flex min-h-0 flex-1 flex-col md:flex-row">
        <WidePanel path={path} round={round} />
        <PhonePanel path={path} round={round} />
      </main>
    </div>
  );
}
