import { memo } from 'react';
import { AccountMenu } from '#shell/AccountMenu.tsx';
import { LanguageToggle } from '#shell/LanguageToggle.tsx';
import { NotificationBell } from '#shell/NotificationBell.tsx';
import { OutletSwitcherChip } from '#shell/OutletSwitcherChip.tsx';
import { useTopbarSlots } from '#ui/TopbarSlots.tsx';

/** Holds the title and the buttons of the page on screen, and the user's own menu. */
export const Topbar = memo(function Topbar() {
  const slots = useTopbarSlots();
  return (
    <header className="flex h-14 shrink-0 items-center gap-2 border-b border-line bg-surface px-4 md:h-16 md:px-6 max-md:group-has-data-fills-phone/shell:hidden print:[&>*+*]:hidden max-md:print:hidden">
      <div ref={slots?.setTitleEl} className="hidden min-w-0 flex-1 text-title md:block" />
      <div className="min-w-0 flex-1 md:hidden">
        <OutletSwitcherChip align="left" />
      </div>
      <div ref={slots?.setActionsEl} className="hidden shrink-0 items-center gap-2 md:flex" />
      <NotificationBell />
      <div className="hidden xl:block">
        <LanguageToggle />
      </div>
      <AccountMenu />
    </header>
  );
});
