/**
 * Follows an address that came with a notification: our own pages through `open`, other web
 * addresses outside the app, anything else not at all.
 */
export function openLink(link: string | null | undefined, open: (path: string) => void): void {
  const url = parse(link);
  // A path that begins with two slashes would name another host.
  if (url?.origin === location.origin) open(url.pathname.replace(/^\/+/, '/') + url.search + url.hash);
  else if (url && /^https?:$/.test(url.protocol)) window.open(url.href, '_blank', 'noopener,noreferrer');
}

function parse(link: string | null | undefined): URL | undefined {
  try {
    return link ? new URL(link, location.origin) : undefined;
  } catch {
    return undefined;
  }
}
