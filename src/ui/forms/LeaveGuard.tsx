import { useBlocker } from 'react-router';
import { LeaveDialog } from '#ui/forms/LeaveDialog.tsx';

/** Asks before Back, a menu link or the arrow above it leaves a page whose entries were changed. */
export function LeaveGuard({ isChanged }: { isChanged: () => boolean }) {
  const leaving = useBlocker(
    ({ currentLocation, nextLocation }) => currentLocation.pathname !== nextLocation.pathname && isChanged(),
  );
  if (leaving.state !== 'blocked') return null;
  return <LeaveDialog ignoresBack onStay={() => leaving.reset()} onLeave={() => leaving.proceed()} />;
}
