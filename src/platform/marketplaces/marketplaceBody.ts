import type { MarketplaceChanges, MarketplaceInstance } from '#platform/marketplaces/marketplaceInstance.ts';

/** The pictures of a marketplace, with the largest size of each in MB. */
export const MARKETPLACE_ASSETS = [
  { asset: 'logo', url: 'logoUrl', largestMB: 2, shape: 'aspect-square' },
  { asset: 'wordmark', url: 'wordmarkUrl', largestMB: 2, shape: 'h-16', isWhole: true },
  { asset: 'favicon', url: 'faviconUrl', largestMB: 2, shape: 'aspect-square' },
  { asset: 'ogImage', url: 'ogImageUrl', largestMB: 4, shape: 'h-36' },
] as const;

type MarketplaceAsset = (typeof MARKETPLACE_ASSETS)[number]['asset'];

export interface MarketplaceEntries {
  name: string;
  slug: string;
  domain: string;
  martDomain: string;
  description: string;
  /** A new picture, or null for one that was removed. */
  pictures: Partial<Record<MarketplaceAsset, File | null>>;
}

const OPTIONAL = ['domain', 'martDomain', 'description'] as const;

/** What the form's optional fields say: nothing where they are empty, null where something stood before. */
export function optionalFields(
  entries: MarketplaceEntries,
  before?: MarketplaceInstance,
): Pick<MarketplaceChanges, (typeof OPTIONAL)[number]> {
  const said: Pick<MarketplaceChanges, (typeof OPTIONAL)[number]> = {};
  for (const field of OPTIONAL) {
    if (entries[field] !== '') said[field] = entries[field];
    else if (before?.[field]) said[field] = null;
  }
  return said;
}

/** The same changes with their pictures. A form has only texts: an emptied field is an empty one. */
export function withPictures(
  changes: MarketplaceChanges,
  pictures: MarketplaceEntries['pictures'],
): Record<string, string | File> {
  const form: Record<string, string | File> = {};
  for (const [field, value] of Object.entries(changes)) form[field] = value ?? '';
  for (const { asset } of MARKETPLACE_ASSETS) {
    const picture = pictures[asset];
    if (picture) form[asset] = picture;
    else if (picture === null) form[`remove${asset[0]!.toUpperCase()}${asset.slice(1)}`] = 'true';
  }
  return form;
}
