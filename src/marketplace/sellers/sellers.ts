export type SellerStatus = 'under_review' | 'active' | 'rejected';

/** A store that sells in the marketplace, or has asked to. */
export interface MarketplaceMember {
  id: string;
  status: SellerStatus;
  joinedAt: string;
  reviewNote: string | null;
  reviewedAt: string | null;
  store: {
    name: string;
    slug: string;
    /** The first one is its owner. */
    users: { name?: string; email?: string; phone?: string }[];
  };
}

export const SELLERS_KEY = ['mart-members'];
