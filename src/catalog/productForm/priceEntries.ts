/** The three ways of ordering that can have prices of their own. */
export const SERVICE_PRICES = ['priceDineIn', 'priceTakeaway', 'priceDelivery'] as const;
export type ServicePrices = Record<(typeof SERVICE_PRICES)[number], number>;

export interface LevelPrice {
  levelId: string;
  /** Undefined until one is typed: the product's own price then. */
  price?: number;
}

export interface TierFormRow {
  id: string;
  /** 0 until one is typed. */
  minQty: number;
  price: number;
  levelPrices: Record<string, number>;
}
