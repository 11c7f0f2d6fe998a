const LONGEST = 300;

/**
 * A path from the address that a page may lead back to; undefined for one that leaves this site. Browsers drop
 * tabs and line ends: what is left of "/\t/other.site" is another site's address.
 */
export function safeReturnPath(path: string | null): string | undefined {
  if (!path || path.length > LONGEST || /[\t\r\n]/.test(path)) return undefined;
  return /^\/(?![/\\])/.test(path) && !/^\/(api|login|logout)(?![\w-])/.test(path) ? path : undefined;
}
