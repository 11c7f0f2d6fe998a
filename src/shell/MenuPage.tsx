import { lazy, Suspense } from 'react';
import { useAuth } from '#core/session.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';

// The drawings of the whole menu are heavy: the frame doesn't wait for them.
const FullMenu = lazy(() => import('#shell/FullMenu.tsx'));

/** The whole menu on one screen: what the sidebar is to wide screens. */
export default function MenuPage() {
  const { user } = useAuth();
  const loading = <LoadingState rows={8} />;
  return (
    <>
      <TopbarTitle>
        <h1>Menu</h1>
      </TopbarTitle>
      <h1 className="mb-3 text-title md:hidden">Menu</h1>
      <Suspense fallback={loading}>{user ? <FullMenu /> : loading}</Suspense>
    </>
  );
}
