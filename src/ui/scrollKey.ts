import type { Location } from 'react-router';

const pageKeys = new Map<string, string>();

/**
 * Under which key a page's scroll position is kept. The history entries of overlays carry no key of
 * the router: without the key of the page below, a step onto one would throw the page to its top.
 */
export function scrollKey({ pathname, search, key }: Location): string {
  const page = pathname + search;
  if (key !== 'default') pageKeys.set(page, key);
  return pageKeys.get(page) ?? key;
}
