import { cn } from '#core/cn.ts';
import { useT } from '#core/lang.tsx';
import { DropPanel } from '#shell/DropPanel.tsx';
import { OUTLET_TEXTS, type useOutletSwitcher } from '#shell/useOutletSwitcher.ts';
import { Icon } from '#ui/Icon.tsx';

interface OutletListProps {
  switcher: ReturnType<typeof useOutletSwitcher>;
  /** The icon behind the current one. */
  mark: string;
  className?: string;
}

/** The outlets to choose from, below the button that opened them. */
export function OutletList({ switcher, mark, className }: OutletListProps) {
  const t = useT(OUTLET_TEXTS);
  return (
    <DropPanel onClose={() => switcher.setOpen(false)} className={className}>
      <p className="px-3 py-1 text-caption font-semibold text-ink-faint">{t('pilihOutlet')}</p>
      {switcher.outlets.map((outlet) => {
        const current = outlet.id === switcher.user?.outlet?.id;
        return (
          <button
            key={outlet.id}
            type="button"
            aria-current={current || undefined}
            disabled={switcher.switching}
            onClick={() => switcher.choose(outlet.id)}
            className={cn(
              'flex min-h-11 w-full items-center gap-2 rounded-control px-3 py-1 text-left text-body',
              current ? 'bg-accent-soft font-semibold text-accent' : 'hover:bg-surface-muted',
            )}
          >
            <span className="min-w-0 flex-1 break-words">{outlet.name}</span>
            {current && <Icon name={mark} />}
          </button>
        );
      })}
    </DropPanel>
  );
}
