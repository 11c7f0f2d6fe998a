import { useBrand } from '#core/brand.ts';
import { buildSettings } from '#core/buildSettings.ts';

export const SHORTEST_SLUG = 3;

/** Any text as the first part of a web address: "Kopi & Teh" becomes "kopi-teh". */
export function slugify(text: string): string {
  return text
    .toLowerCase()
    .replace(/[^a-z0-9\s-]/g, '')
    .replace(/[\s-]+/g, '-')
    .replace(/^-|-$/g, '');
}

/** The host name in what was typed or pasted, such as "https://www.tokoku.com/"; undefined when it holds none. */
export function hostOf(text: string): string | undefined {
  const host = text
    .trim()
    .toLowerCase()
    .replace(/^https?:\/\//, '')
    .replace(/[/?#].*$/, '')
    .replace(/\.$/, '');
  return /^([a-z0-9]([a-z0-9-]*[a-z0-9])?\.)+[a-z][a-z0-9-]*[a-z0-9]$/.test(host) ? host : undefined;
}

/** The host under which the brand's online shops have their free addresses. */
export function useShopDomain(): string {
  return useBrand().brand.shopBaseDomain || buildSettings.platformDomain;
}

const LOCK_MS = 30 * 24 * 3_600_000;

/** An address can change once in 30 days: until when it is locked, if it is. */
export function lockedUntil(changedAt: string | null | undefined, now = Date.now()): Date | undefined {
  const until = changedAt ? Date.parse(changedAt) + LOCK_MS : 0;
  return until > now ? new Date(until) : undefined;
}
