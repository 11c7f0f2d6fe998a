/** A seller's product, as the marketplace's administrator sees it. */
export interface MarketplaceAdminProduct {
  id: string;
  name: string;
  images: string[];
  seller: { name: string };
  category: string;
  /** Rupiah. */
  price: number;
  stock: number;
  sold: number;
  status: string;
  /** Buyers of the marketplace see it. */
  isMarketplace: boolean;
}

export const MART_PRODUCTS_KEY = ['mart-products'];
