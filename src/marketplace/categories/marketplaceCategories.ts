/** Buyers find products under these; there are two levels. */
export interface MarketplaceCategory {
  id: string;
  name: string;
  /** Its word in the marketplace's addresses. */
  slug?: string;
  /** One emoji. */
  icon?: string;
  isActive: boolean;
  parentId?: string | null;
  children?: MarketplaceCategory[];
  /** Of the upper level only. */
  _count?: { products: number };
}

export interface MarketplaceCategoryInput {
  name: string;
  slug: string;
  icon: string;
  isActive: boolean;
  parentId?: string | null;
}

export const MART_CATEGORIES_KEY = ['mart-categories'];

/** "Baju Pria" becomes "baju-pria". */
export function deriveCategorySlug(name: string): string {
  return name
    .toLowerCase()
    .replace(/\s+/g, '-')
    .replace(/[^a-z0-9-]/g, '');
}
