import { cn } from '#core/cn.ts';
import { useTopbarSlots } from '#ui/TopbarSlots.tsx';

export function Topbar({ hideOnMobile = false }: { hideOnMobile?: boolean }) {
  const slots = useTopbarSlots();
  return (
    <header
      className={cn(
        'flex h-14 shrink-0 items-center gap-3 border-b border-line bg-surface px-4 md:h-16 md:px-6',
        hideOnMobile && 'hidden md:flex',
      )}
    >
      <div ref={slots?.setTitleEl} className="hidden min-w-0 flex-1 truncate text-title md:block" />
      <div ref={slots?.setActionsEl} className="hidden shrink-0 items-center gap-2 md:flex" />
    </header>
  );
}
