import { Navigate } from 'react-router';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { lazyPart } from '#shell/lazyPart.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';

const MenuArrangement = lazyPart(() => import('#shell/MenuArrangement.tsx'));

/** The arrangement of the menu holds for the whole store: only who may do everything changes it. */
export default function SusunMenuPage() {
  const { user } = useAuth();
  if (user?.menus && !isFullAccessRole(user.role)) return <Navigate to="/dashboard" replace />;
  const loading = <LoadingState rows={8} />;
  return user ? <MenuArrangement fallback={loading} /> : loading;
}
