import { onlineManager } from '@tanstack/react-query';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { BASE_URL } from '#core/api.ts';

const PROBE_EVERY_MS = 20_000;
const PROBE_TIMEOUT_MS = 6_000;
const FAILURES_UNTIL_OFFLINE = 2;

/** Any answer below 500 shows that the backend serves, a 404 included. */
async function backendAnswers(): Promise<boolean> {
  try {
    const signal = AbortSignal.timeout(PROBE_TIMEOUT_MS);
    const answer = await fetch(`${BASE_URL}/health`, { cache: 'no-store', signal });
    return answer.status < 500;
  } catch {
    return false;
  }
}

/** Watches the backend and reports each change; gives the function that ends the watch. */
export function watchConnectivity(report: (online: boolean) => void): () => void {
  let failures = 0;
  let ended = false;

  const probe = async () => {
    if (!navigator.onLine) {
      failures = 0;
      report(false);
      return;
    }
    const answered = await backendAnswers();
    // An answer that left before the network did says nothing about now.
    if (ended || !navigator.onLine) return;
    failures = answered ? 0 : failures + 1;
    if (answered) report(true);
    else if (failures >= FAILURES_UNTIL_OFFLINE) report(false);
  };
  const probeWhenVisible = () => {
    if (document.visibilityState === 'visible') void probe();
  };
  const goOffline = () => report(false);

  report(navigator.onLine);
  void probe();
  const timer = setInterval(probe, PROBE_EVERY_MS);
  window.addEventListener('online', probe);
  window.addEventListener('offline', goOffline);
  document.addEventListener('visibilitychange', probeWhenVisible);
  return () => {
    ended = true;
    clearInterval(timer);
    window.removeEventListener('online', probe);
    window.removeEventListener('offline', goOffline);
    document.removeEventListener('visibilitychange', probeWhenVisible);
  };
}

const OnlineContext = createContext(true);

export function OnlineProvider({ children }: { children: ReactNode }) {
  const [online, setOnline] = useState(true);
  useEffect(() => watchConnectivity(setOnline), []);
  useEffect(() => onlineManager.setOnline(online), [online]);
  return <OnlineContext value={online}>{children}</OnlineContext>;
}

/** Whether the backend can be reached. */
export function useOnline(): boolean {
  return useContext(OnlineContext);
}
