let destination: string | undefined;

/**
 * Starts the page anew at another address. Each request that a lost session refuses asks for the same one:
 * a slow phone would begin its way there anew every time.
 */
export function leaveFor(path: string): void {
  if (path === destination) return;
  destination = path;
  // A step back may bring this page again as it was.
  addEventListener(
    'pagehide',
    () => {
      destination = undefined;
    },
    { once: true },
  );
  location.assign(path);
}

/** Whether there is nothing left to stay for: the session has ended or changed, or the user has chosen to leave. */
export const isLeaving = () => destination !== undefined;
