import { useCallback } from 'react';
import { useLocation, useNavigation } from 'react-router';
import { ALL_LINKS, linkPath } from '#access/menuLinks.ts';
import { isUnder, trimTrailingSlash } from '#core/publicPaths.ts';

const KNOWN_LINKS = new Set(ALL_LINKS.map((link) => linkPath(link.href)));

let last: { pathname: string; deepest: string | undefined } | undefined;

/** The most specific link of the menu that a path lies under. Every section of the menu asks for the same one. */
function deepestLink(pathname: string): string | undefined {
  if (last?.pathname !== pathname) {
    const above = [...KNOWN_LINKS].filter((link) => isUnder(pathname, link));
    last = { pathname, deepest: above.toSorted((a, b) => b.length - a.length)[0] };
  }
  return last.deepest;
}

/** For a link with a query: the same page, with at least the same parameters. */
function matchesQueryLink(href: string, pathname: string, query: URLSearchParams): boolean {
  const wanted = new URLSearchParams(href.slice(linkPath(href).length));
  return (
    trimTrailingSlash(pathname) === trimTrailingSlash(linkPath(href)) &&
    [...wanted].every(([name, value]) => query.get(name) === value)
  );
}

/**
 * Tells which links lead to where the user is or is going: a press shows at once, also while the
 * next screen is being fetched.
 */
export function useIsActive(): (href: string | undefined) => boolean {
  const here = useLocation();
  const { pathname, search } = useNavigation().location ?? here;
  const deepest = deepestLink(pathname);
  return useCallback(
    (href) =>
      href?.includes('?')
        ? matchesQueryLink(href, pathname, new URLSearchParams(search))
        : href !== undefined && href === deepest,
    [pathname, search, deepest],
  );
}
