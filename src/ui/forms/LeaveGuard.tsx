import { useEffect } from 'react';
import { useBlocker } from 'react-router';
import { useUnloadQuestion } from '#ui/forms/useUnloadQuestion.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const LeaveDialog = lazyPart(async () => (await import('#ui/forms/LeaveDialog.tsx')).LeaveDialog);

/** Asks before a page is left whose entries were changed: by Back, a menu link, the arrow above or a reload. */
export function LeaveGuard({ isChanged }: { isChanged: () => boolean }) {
  const leaving = useBlocker(
    ({ currentLocation, nextLocation }) => currentLocation.pathname !== nextLocation.pathname && isChanged(),
  );
  // Loaded by then: without it the page could not be left.
  useEffect(LeaveDialog.preloadLater, []);
  useUnloadQuestion(isChanged);
  if (leaving.state !== 'blocked') return null;
  return <LeaveDialog ignoresBack onStay={() => leaving.reset()} onLeave={() => leaving.proceed()} />;
}
