/**
 * Follows an address that came with a notification: our own pages through `open`, other web
 * addresses outside the app, anything else not at all.
 */
export function openLink(link: string | null | undefined, open: (path: string) => void): void {
  const url = parse(link);
  // A path that begins with two slashes would name another host.
  if (url?.origin === location.origin) open(url.pathname.replace(/^\/+/, '/') + url.search + url.hash);
  else if (url && isWeb(url)) window.open(url.href, '_blank', 'noopener,noreferrer');
}

/** The address as one that may be opened outside the app. */
export function webAddress(address: unknown): string | undefined {
  const url = typeof address === 'string' && URL.canParse(address) ? new URL(address) : undefined;
  return url && isWeb(url) ? url.href : undefined;
}

const isWeb = ({ protocol }: URL) => /^https?:$/.test(protocol);

function parse(link: string | null | undefined): URL | undefined {
  try {
    return link ? new URL(link, location.origin) : undefined;
  } catch {
    return undefined;
  }
}
