interface CartKeyItem {
  productId?: string | null;
  variantId?: string | null;
  bundleId?: string | null;
  name?: string | null;
  qty: number;
  price: number;
  ppobProductId?: string | null;
  ppobDestination?: string | null;
}

interface CartKeyInput {
  items: readonly CartKeyItem[];
  /** What else tells one sale from another: payment, customer, discounts. */
  extra?: Record<string, string | number | null | undefined>;
}

/** A sale as one text that is equal exactly when the sale is; the order of the lines plays no part. */
export function buildCartKey({ items, extra = {} }: CartKeyInput): string {
  const itemKeys = items.map((item) =>
    [
      item.productId,
      item.variantId,
      item.bundleId,
      item.name,
      item.qty,
      item.price,
      item.ppobProductId,
      item.ppobDestination,
    ]
      .map((field) => field ?? '')
      .join('|'),
  );
  const extras = Object.keys(extra)
    .sort()
    .map((key) => `${key}=${extra[key] ?? ''}`);
  return `${itemKeys.sort().join(';')}::${extras.join(';')}`;
}
