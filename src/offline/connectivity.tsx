import { onlineManager } from '@tanstack/react-query';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { probeBackend } from '#core/api.ts';

const PROBE_EVERY_MS = 20_000;
const FAILURES_UNTIL_OFFLINE = 2;

/** The last answer before the network was lost. */
let silentSince = Number.POSITIVE_INFINITY;

/** Whether something was read while no answers came, and so from the device's copy. */
export const wasReadInSilence = (readAt: number) => readAt > silentSince;

/** Watches the backend and reports each change; gives the function that ends the watch. */
export function watchConnectivity(report: (online: boolean) => void): () => void {
  let failures = 0;
  let answeredAt = 0;
  let ended = false;

  const probe = async () => {
    if (!navigator.onLine) {
      failures = 0;
      silentSince = answeredAt;
      report(false);
      return;
    }
    const answered = await probeBackend();
    // An answer that left before the network did says nothing about now.
    if (ended || !navigator.onLine) return;
    failures = answered ? 0 : failures + 1;
    if (answered) answeredAt = Date.now();
    else silentSince = answeredAt;
    if (answered) report(true);
    else if (failures >= FAILURES_UNTIL_OFFLINE) report(false);
  };
  const probeWhenVisible = () => {
    if (document.visibilityState === 'visible') void probe();
  };
  // A phone in a pocket keeps its battery, unless sales may wait there for the network.
  const probeInTurn = () => {
    if (failures > 0 || document.visibilityState !== 'hidden') void probe();
  };
  const goOffline = () => report(false);

  report(navigator.onLine);
  void probe();
  const timer = setInterval(probeInTurn, PROBE_EVERY_MS);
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
