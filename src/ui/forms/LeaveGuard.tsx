import { useEffect } from 'react';
import { useBlocker } from 'react-router';
import { lazyPart } from '#ui/lazyPart.tsx';

const LeaveDialog = lazyPart(async () => (await import('#ui/forms/LeaveDialog.tsx')).LeaveDialog);

/** Asks before Back, a menu link or the arrow above it leaves a page whose entries were changed. */
export function LeaveGuard({ isChanged }: { isChanged: () => boolean }) {
  const leaving = useBlocker(
    ({ currentLocation, nextLocation }) => currentLocation.pathname !== nextLocation.pathname && isChanged(),
  );
  // Loaded by then: without it the page could not be left.
  useEffect(LeaveDialog.preload, []);
  if (leaving.state !== 'blocked') return null;
  return <LeaveDialog ignoresBack onStay={() => leaving.reset()} onLeave={() => leaving.proceed()} />;
}
