import { useCallback, useEffect, useRef, useState } from 'react';
import { trimTrailingSlash } from '#core/publicPaths.ts';
import { groupOfScreen, PREVIEW_SCREEN_GROUPS } from '#site/preview/previewScreens.ts';

/** The route that all frames show, and the messages that keep them on it. */
export function usePreviewHub() {
  const [path, setPath] = useState('/dashboard');
  const [group, setGroup] = useState(PREVIEW_SCREEN_GROUPS[0]!);
  const [isSynced, setSynced] = useState(true);
  /** Part of each frame's key: another number makes them anew. */
  const [round, setRound] = useState(0);
  const frames = useRef<HTMLDivElement>(null);
  const synced = useRef(isSynced);
  synced.current = isSynced;

  const show = useCallback((next: string) => {
    setPath(next);
    setGroup((current) => groupOfScreen(next) ?? current);
  }, []);
  const refresh = useCallback(() => setRound((number) => number + 1), []);

  useEffect(() => {
    const box = frames.current!;
    function follow({ origin, data, source }: MessageEvent) {
      if (origin !== location.origin || data?.type !== 'kal-preview-nav' || typeof data.path !== 'string')
        return;
      show(trimTrailingSlash(data.path));
      if (!synced.current) return;
      for (const { contentWindow } of box.querySelectorAll('iframe'))
        if (contentWindow !== source)
          contentWindow?.postMessage({ type: 'kal-preview-goto', path: data.path }, origin);
    }
    function reloadFrames(event: KeyboardEvent) {
      if (event.key.toLowerCase() !== 'r' || !(event.ctrlKey || event.metaKey)) return;
      event.preventDefault();
      refresh();
    }
    // A key that is pressed in a frame is heard there alone.
    const listenIn = (frame: HTMLIFrameElement) =>
      frame.contentWindow?.addEventListener('keydown', reloadFrames);
    const listenInLoaded = ({ target }: Event) => listenIn(target as HTMLIFrameElement);
    // The first ones may have loaded before this script.
    box.querySelectorAll('iframe').forEach(listenIn);
    box.addEventListener('load', listenInLoaded, true);
    addEventListener('message', follow);
    addEventListener('keydown', reloadFrames);
    return () => {
      box.removeEventListener('load', listenInLoaded, true);
      removeEventListener('message', follow);
      removeEventListener('keydown', reloadFrames);
    };
  }, [show, refresh]);

  return {
    path,
    group,
    isSynced,
    setSynced,
    round,
    frames,
    refresh,
    navigate(next: string) {
      show(next);
      refresh();
    },
  };
}
