import { useEffect, useState } from 'react';
import { fetchAuthorizedBlob, shownPaper } from '#payments/papers.ts';

interface Fetched {
  path: string;
  url?: string;
  error?: unknown;
}

/** An address under which a protected paper can be shown, as long as the screen is there. */
export function useAuthorizedObjectUrl(path: string | null) {
  const [fetched, setFetched] = useState<Fetched>();

  useEffect(() => {
    if (!path) return;
    let isLive = true;
    let url: string | undefined;
    fetchAuthorizedBlob(path).then(
      (file) => {
        if (!isLive) return;
        try {
          url = URL.createObjectURL(shownPaper(file));
          setFetched({ path, url });
        } catch (error) {
          setFetched({ path, error });
        }
      },
      (error) => isLive && setFetched({ path, error }),
    );
    return () => {
      isLive = false;
      if (url) URL.revokeObjectURL(url);
      setFetched(undefined);
    };
  }, [path]);

  const { url = null, error = null } = fetched && fetched.path === path ? fetched : {};
  return { url, error, loading: Boolean(path) && !url && !error };
}
