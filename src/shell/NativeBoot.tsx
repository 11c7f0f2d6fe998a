import { useEffect, useRef } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { exitApp, isNativeApp, onBackButton } from '#core/phone.ts';
import { isUnder } from '#core/publicPaths.ts';

/** Where each kind of user is at home: Back from there leaves the app. */
const HOMES = ['/dashboard', '/madmin/sellers', '/kurir', '/sa/kalpay', '/login'];

export function areaHomePath(path: string): string {
  return isUnder(path, '/madmin') ? '/madmin/sellers' : '/dashboard';
}

/** `useBackClose` marks an open overlay's entry so. Every first page loads this file, and not that one. */
const isOverlayOpen = () => Boolean(window.history.state?.__overlay);

/**
 * One step back, as the arrow on the page takes it: entries that closed overlays have left would each cost a
 * press that shows nothing.
 */
function stepBack() {
  const { __spent, __entries = 0, idx = 0 } = window.history.state ?? {};
  const left = __spent ? __entries : 0;
  // At the app's first page there may be nothing behind them.
  history.go(idx > left ? -1 - left : -1);
}

/** The phone app's update step and its Back button. */
export function NativeBoot() {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const path = useRef(pathname);
  path.current = pathname.replace(/(.)\/$/, '$1');

  useEffect(() => {
    if (isNativeApp()) void import('#shell/appUpdate.ts').then((update) => update.siapkanPembaruan());
  }, []);

  useEffect(() => {
    if (!isNativeApp()) return;
    // A public page has no use for it.
    const hanging = import('#ui/overlays/useOutsidePress.ts').catch(() => undefined);
    return onBackButton(async (canGoBack) => {
      if ((await hanging)?.closeHanging()) return;
      // Whatever was looked at before: behind a courier's tasks there is nothing to go back to.
      const isAtTasks = path.current === '/kurir' && !isOverlayOpen();
      if (canGoBack && !isAtTasks) stepBack();
      else if (HOMES.includes(path.current)) void exitApp().catch(() => {});
      else navigate(areaHomePath(path.current), { replace: true });
    });
  }, [navigate]);
  return null;
}
