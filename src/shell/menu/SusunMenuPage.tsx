import { useEffect } from 'react';
import { Navigate } from 'react-router';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const MenuArrangement = lazyPart(
  async () => (await import('#shell/menu/MenuArrangement.tsx')).MenuArrangement,
  <LoadingState rows={8} />,
);

/** The arrangement of the menu holds for the whole store: only who may do everything changes it. */
export default function SusunMenuPage() {
  const { user } = useAuth();
  useEffect(MenuArrangement.preload, []);
  if (user?.menus && !isFullAccessRole(user.role)) return <Navigate to="/dashboard" replace />;
  return <MenuArrangement wanted={user !== null} />;
}
