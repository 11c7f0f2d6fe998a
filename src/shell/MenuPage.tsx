import { useAuth } from '#core/session.ts';
import { FullMenu } from '#shell/shellParts.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { TopbarTitle } from '#ui/TopbarSlots.tsx';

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
      {user ? <FullMenu fallback={loading} /> : loading}
    </>
  );
}
