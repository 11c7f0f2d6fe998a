import { useEffect } from 'react';
import { useAuth } from '#core/session.ts';
import { OutletSwitcherChip } from '#shell/OutletSwitcherChip.tsx';
import { FullMenu } from '#shell/shellParts.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

/** The whole menu on one screen: what the sidebar is to wide screens. */
export default function MenuPage() {
  const { user } = useAuth();
  usePageTitle('Menu');
  useEffect(FullMenu.preload, []);
  return (
    <>
      <TopbarTitle>
        <h1>Menu</h1>
      </TopbarTitle>
      <div className="mb-3 flex min-h-9 items-center justify-between gap-3 md:hidden">
        <h1 className="text-title">Menu</h1>
        <OutletSwitcherChip />
      </div>
      <FullMenu wanted={user !== null} />
    </>
  );
}
