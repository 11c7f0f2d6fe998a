import { safeReturnPath } from '#core/returnPath.ts';
import { readTabRecord, writeTabRecord } from '#core/tabStorage.ts';

interface WayBack {
  path: string;
  /** Who was signed in; missing when a link was opened without a session. */
  userId?: string;
}

const KEY = 'way_back';

/** Notes the page that the sign-in stands in the way of. */
export function noteWayBack(userId?: string): void {
  const path = location.pathname + location.search;
  // The page's other requests end after the one that still knew the user.
  if (readTabRecord<WayBack>(KEY)?.path !== path) writeTabRecord(KEY, { path, userId });
}

export const forgetWayBack = (): void => writeTabRecord(KEY);

/** Where a sign-in goes on, once. Nobody is led to what another user had open. */
export function takeWayBack(userId: string): string | undefined {
  const note = readTabRecord<WayBack>(KEY);
  forgetWayBack();
  return note && (note.userId ?? userId) === userId ? safeReturnPath(note.path) : undefined;
}
