import { formatRupiahTight } from '#core/format.ts';
import { toNumber } from '#core/money.ts';
import { type CampaignTerms, priceCart } from '#pricing/cartDiscounts.ts';

interface CatalogProduct {
  id: string;
  categoryId?: string | null;
}

/** True for a share off every unit, which can be shown in the price itself. */
export function isPerUnitCampaign({ type, minPurchase, maxDiscount }: CampaignTerms): boolean {
  return type === 'percent' && toNumber(minPurchase) <= 0 && toNumber(maxDiscount) <= 0;
}

export function campaignAppliesTo(
  { scope, scopeIds }: CampaignTerms,
  productId: string,
  categoryId?: string | null,
): boolean {
  if (scope === 'product') return scopeIds.includes(productId);
  if (scope === 'category') return scopeIds.includes(categoryId ?? '');
  return scope === 'all';
}

/** A campaign in one line for a shopper: "Diskon 10% min belanja Rp50.000, maks Rp20.000". */
export function campaignNote({ type, value, minPurchase, maxDiscount }: CampaignTerms): string {
  const minimum = toNumber(minPurchase) > 0 ? formatRupiahTight(toNumber(minPurchase)) : null;
  if (type !== 'percent')
    return `Potongan ${formatRupiahTight(toNumber(value))} ${minimum ? `untuk belanja min ${minimum}` : 'per belanja'}`;

  let note = `Diskon ${toNumber(value)}%`;
  if (minimum) note += ` min belanja ${minimum}`;
  if (toNumber(maxDiscount) > 0)
    note += `${minimum ? ',' : ''} maks ${formatRupiahTight(toNumber(maxDiscount))}`;
  return note;
}

/** A catalogue price after the best campaign that takes a share off every unit. */
export function catalogCampaignPrice(
  price: number,
  product: CatalogProduct,
  campaigns: readonly CampaignTerms[],
): { price: number; name: string | null } {
  const perUnit = campaigns.filter(isPerUnitCampaign);
  if (perUnit.length === 0) return { price, name: null };
  const line = { productId: product.id, categoryId: product.categoryId ?? null, price, qty: 1 };
  const { campaign, campaignDiscount } = priceCart({ lines: [line], campaigns: perUnit });
  return { price: price - campaignDiscount, name: campaign?.name ?? null };
}

/** The notes of the campaigns that no single price can show and that touch any of the products. */
export function campaignNotesFor(
  products: readonly CatalogProduct[],
  campaigns: readonly CampaignTerms[],
): string[] {
  return campaigns
    .filter(
      (campaign) =>
        !isPerUnitCampaign(campaign) &&
        products.some((product) => campaignAppliesTo(campaign, product.id, product.categoryId)),
    )
    .map(campaignNote);
}
