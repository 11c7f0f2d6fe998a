import { useEffect } from 'react';
import { Navigate, Outlet, useLocation } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useHydrated } from '#core/queryParams.ts';
import { useAuth } from '#core/session.ts';
import { accessToken, currentRoleFromToken } from '#core/tokens.ts';
import { useOfflineActive } from '#offline/connectivity.tsx';
import { BottomNav } from '#shell/BottomNav.tsx';
import { isRouteOfflineAllowed } from '#shell/navRules.ts';
import { OfflineBanner } from '#shell/OfflineBanner.tsx';
import { OfflineGate } from '#shell/OfflineGate.tsx';
import { PageArea } from '#shell/PageArea.tsx';
import { PushInit } from '#shell/PushInit.tsx';
import { pageShape, trimTrailingSlash } from '#shell/pageShapes.ts';
import { refusedTo } from '#shell/routeGuard.ts';
import {
  AccountPanel,
  FullMenu,
  ImpersonationBanner,
  NotificationPanel,
  Sidebar,
} from '#shell/shellParts.ts';
import { Topbar } from '#shell/Topbar.tsx';
import { useOfflineFiles } from '#shell/useOfflineFiles.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { TopbarSlotProvider } from '#ui/TopbarSlots.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: { akunGagal: 'Data akun belum termuat. Periksa koneksi internet Anda.' },
  en: { akunGagal: 'Your account could not be loaded. Check your internet connection.' },
} satisfies TextDictionary;

/** The frame of every admin screen. Nobody sees a screen in it that the role doesn't open. */
export default function AdminShell() {
  const path = trimTrailingSlash(useLocation().pathname);
  const { user, isLoading } = useAuth();
  const hydrated = useHydrated();
  const wide = useMinWidth('md');
  const offline = useOfflineActive();
  useOfflineFiles();

  // While the account is still being read.
  useEffect(() => {
    if (wide) void Sidebar.fetchPart();
  }, [wide]);
  // These open at a press, and must do so without a network too.
  useEffect(() => {
    const timer = setTimeout(() => {
      void AccountPanel.fetchPart();
      void NotificationPanel.fetchPart();
      void FullMenu.fetchPart();
    }, 2000);
    return () => clearTimeout(timer);
  }, []);

  const role = user?.role ?? (hydrated ? currentRoleFromToken() : undefined);
  if (role?.toLowerCase() === 'courier')
    return user ? <Navigate to="/kurir" replace /> : isLoading ? null : <AccountMissing />;
  if (!isLoading && !user && !accessToken()) return <Navigate to="/login" replace />;

  const refuge = user && refusedTo(user, path);
  const shape = pageShape(path);
  return (
    <TopbarSlotProvider>
      <PushInit />
      <div className="flex h-dvh overflow-hidden">
        <aside className="hidden w-62 shrink-0 border-r border-line bg-surface md:block">
          {wide && user ? <Sidebar fallback={<SidebarSkeleton />} /> : <SidebarSkeleton />}
        </aside>
        <div className="flex min-w-0 flex-1 flex-col">
          {user?.impersonatedBy && <ImpersonationBanner />}
          <Topbar hideOnMobile={shape.focus} />
          {offline && <OfflineBanner />}
          <PageArea path={path} shape={shape}>
            {refuge ? (
              <Navigate to={refuge} replace />
            ) : offline && !isRouteOfflineAllowed(path) && path !== '/menu' ? (
              <OfflineGate />
            ) : user || isLoading ? (
              <Outlet />
            ) : (
              <AccountMissing />
            )}
          </PageArea>
        </div>
        {!shape.focus && <BottomNav />}
      </div>
    </TopbarSlotProvider>
  );
}

function SidebarSkeleton() {
  return (
    <div aria-hidden className="animate-pulse">
      <div className="flex h-16 items-center gap-3 border-b border-line px-4">
        <div className="size-9 rounded-control bg-surface-sunken" />
        <div className="h-4 w-28 rounded-full bg-surface-sunken" />
      </div>
      <div className="flex flex-col gap-5 px-5 pt-13">
        {Array.from({ length: 9 }, (_, row) => (
          <div key={row} className="h-4 w-36 rounded-full bg-surface-sunken" />
        ))}
      </div>
    </div>
  );
}

/** The sign-in is stored, but nobody answered who it belongs to. */
function AccountMissing() {
  const t = useT(TEXTS);
  return <ErrorState message={t('akunGagal')} onRetry={() => location.reload()} />;
}
