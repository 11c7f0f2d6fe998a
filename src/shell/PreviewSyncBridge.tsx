import { useEffect, useRef } from 'react';
import { useLocation, useNavigate } from 'react-router';

/** Keeps a framed page and the preview page around it on the same route. */
export function PreviewSyncBridge() {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const path = useRef(pathname);
  path.current = pathname;
  const known = useRef<string>(undefined);

  useEffect(() => {
    if (window === window.top || pathname === known.current) return;
    known.current = pathname;
    window.parent.postMessage({ type: 'kal-preview-nav', path: pathname }, location.origin);
  }, [pathname]);

  useEffect(() => {
    if (window === window.top) return;
    const follow = ({ origin, data }: MessageEvent) => {
      if (origin !== location.origin || data?.type !== 'kal-preview-goto') return;
      if (typeof data.path !== 'string' || data.path === path.current) return;
      known.current = data.path;
      navigate(data.path);
    };
    addEventListener('message', follow);
    return () => removeEventListener('message', follow);
  }, [navigate]);
  return null;
}
