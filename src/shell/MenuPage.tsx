import { useEffect } from 'react';
import { useAuth } from '#core/session.ts';
import { FullMenu } from '#shell/shellParts.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';

/** The whole menu on one screen: what the sidebar is to wide screens. */
export default function MenuPage() {
  const { user } = useAuth();
  useEffect(FullMenu.preload, []);
  return (
    <>
      <TopbarTitle>
        <h1>Menu</h1>
      </TopbarTitle>
      <h1 className="mb-3 text-title md:hidden">Menu</h1>
      <FullMenu wanted={user !== null} />
    </>
  );
}
