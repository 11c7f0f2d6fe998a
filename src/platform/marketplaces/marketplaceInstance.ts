export const MARKETPLACES_KEY = ['platform-marketplaces'];

/** One marketplace as the operators set it up; its admin store runs it. */
export interface MarketplaceInstance {
  id: string;
  name: string;
  /** Fixed at creation. */
  slug: string;
  description?: string | null;
  /** Host of the panel in which the admin store works. */
  domain?: string | null;
  /** Host at which buyers shop. */
  martDomain?: string | null;
  status: 'active' | 'inactive';
  logoUrl: string | null;
  wordmarkUrl: string | null;
  faviconUrl: string | null;
  ogImageUrl: string | null;
  ownerStore: { id: string; name: string; slug?: string; status?: string; adminEmail?: string | null };
  stats: { sellerCount: number; customerCount: number; orderCount: number };
}

export interface MarketplaceInput {
  name: string;
  slug: string;
  ownerStoreId: string;
  /** Null empties a field that was filled before. */
  domain?: string | null;
  martDomain?: string | null;
  description?: string | null;
}

export type MarketplaceChanges = Partial<Omit<MarketplaceInput, 'slug'>> & { status?: 'active' | 'inactive' };

/** A store that sells in a marketplace. */
export interface MarketplaceMember {
  id: string;
  storeId: string;
  status: string;
  store: { name: string; slug: string };
}

/** A store that may still join. */
export interface AvailableStore {
  id: string;
  name: string;
  slug: string;
  isActive: boolean;
}
