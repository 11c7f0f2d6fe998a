import { useEffect, useRef, useState } from 'react';
import { webAddress } from '#core/openLink.ts';
import { onAppActive } from '#core/phone.ts';
import { FREE_PLAN, getAichatHandoff } from '#online/aiChat.ts';
import { useIsShown } from '#ui/useIsShown.ts';

/** Leads the whole window to the service, which makes the store's account on the way. */
export function useAiChatActivation() {
  const [isRunning, setRunning] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const isShown = useIsShown();

  // Back may bring the page as it was left: still busy, and not knowing of the new account. So it is in the
  // phone app, which opens the service in the phone's browser.
  const hasLeft = useRef(false);
  useEffect(() => {
    const beginAnew = (event: PageTransitionEvent) => event.persisted && location.reload();
    addEventListener('pageshow', beginAnew);
    const stop = onAppActive((isActive) => isActive && hasLeft.current && location.reload());
    return () => {
      removeEventListener('pageshow', beginAnew);
      stop();
    };
  }, []);

  async function start(plan = FREE_PLAN) {
    setRunning(true);
    setFailed(false);
    const link = await getAichatHandoff(plan === FREE_PLAN ? {} : { plan }).catch(() => undefined);
    // Whoever sells by now must not be led away from the till.
    if (!isShown()) return;
    const address = webAddress(link?.url);
    // `isRunning` stays true until the browser has left this page.
    if (address) {
      hasLeft.current = true;
      return location.assign(address);
    }
    setFailed(true);
    setRunning(false);
  }
  return { isRunning, hasFailed, start };
}
