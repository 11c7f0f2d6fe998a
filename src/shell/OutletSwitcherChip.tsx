import { cn } from '#core/cn.ts';
import { useT } from '#core/lang.tsx';
import { OutletList } from '#shell/shellParts.tsx';
import { OUTLET_TEXTS, useOutletSwitcher } from '#shell/useOutletSwitcher.ts';
import { Icon } from '#ui/Icon.tsx';

/** Shows the outlet that the user works at, and moves between outlets. */
export function OutletSwitcherChip({ align = 'right' }: { align?: 'left' | 'right' }) {
  const t = useT(OUTLET_TEXTS);
  const switcher = useOutletSwitcher();
  const { user, open, switching, canSwitch } = switcher;
  if (!user?.outlet) return null;

  const look =
    'flex h-9 w-fit min-w-0 max-w-52 items-center gap-1.5 rounded-full bg-accent-soft px-3 text-small font-semibold text-accent';
  const content = (
    <>
      <Icon name="solar:shop-2-bold" className="size-3.5" />
      <span className="truncate">{switching ? t('mengganti') : user.outlet.name}</span>
    </>
  );
  if (!canSwitch) return <span className={look}>{content}</span>;
  return (
    <div className="relative min-w-0">
      <button
        type="button"
        title={t('pilihOutlet')}
        aria-expanded={open}
        disabled={switching}
        onClick={() => switcher.setOpen(!open)}
        className={cn(look, 'relative after:absolute after:-inset-1')}
      >
        {content}
        <Icon
          name="solar:alt-arrow-down-linear"
          className={cn('size-3.5 transition-transform', open && 'rotate-180')}
        />
      </button>
      {open && (
        <OutletList
          switcher={switcher}
          mark="solar:check-circle-bold"
          className={cn('w-64', align === 'left' ? 'left-0' : 'right-0')}
        />
      )}
    </div>
  );
}
