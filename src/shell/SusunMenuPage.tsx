import { lazy, Suspense } from 'react';
import { Navigate } from 'react-router';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { LoadingState } from '#ui/LoadingState.tsx';

const MenuArrangement = lazy(() => import('#shell/MenuArrangement.tsx'));

/** The arrangement of the menu holds for the whole store: only who may do everything changes it. */
export default function SusunMenuPage() {
  const { user } = useAuth();
  if (user?.menus && !isFullAccessRole(user.role)) return <Navigate to="/dashboard" replace />;
  const loading = <LoadingState rows={8} />;
  return <Suspense fallback={loading}>{user ? <MenuArrangement /> : loading}</Suspense>;
}
