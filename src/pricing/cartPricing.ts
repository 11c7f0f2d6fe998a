import { exactAmount, lineAmount, roundRupiah, toNumber } from '#core/money.ts';

export interface CartPricingLine {
  productId: string;
  categoryId: string | null;
  price: number;
  qty: number;
}

/** What pricing reads of a discount campaign. Only campaigns in force may be handed over. */
export interface CampaignTerms {
  id: string;
  name: string;
  /** "percent", anything else is an amount in rupiah. */
  type: string;
  value: number;
  maxDiscount?: number | null;
  minPurchase?: number | null;
  scope: string;
  scopeIds: readonly string[];
}

/** What pricing reads of a voucher. */
export interface VoucherTerms {
  /** "ongkir" lowers the delivery cost, anything else the goods. */
  kind: string;
  potongan: number;
  minBelanja?: number | null;
  categoryIds?: readonly string[] | null;
}

export type VoucherError = 'category' | 'minBelanja';

export interface CartPricingInput {
  lines: readonly CartPricingLine[];
  campaigns?: readonly CampaignTerms[];
  voucher?: VoucherTerms | null;
  shippingCost?: number | null;
}

export interface CartPricing {
  subtotal: number;
  campaign: { id: string; name: string } | null;
  campaignDiscount: number;
  voucherEligibleSubtotal: number;
  voucherDiscount: number;
  voucherError: VoucherError | null;
}

/** The cart's amounts gathered by product or category, so that a campaign need not walk the lines. */
class AmountsById {
  private groups = new Map<string, { amount: number; countedIn: number }>();
  private sums = 0;

  add(id: string, amount: number): void {
    const group = this.groups.get(id);
    if (group) group.amount += amount;
    else this.groups.set(id, { amount, countedIn: 0 });
  }

  /** The sum over the ids; one that is listed twice counts once. */
  sum(ids: readonly string[]): number {
    this.sums++;
    let sum = 0;
    for (const id of ids) {
      const group = this.groups.get(id);
      if (!group || group.countedIn === this.sums) continue;
      group.countedIn = this.sums;
      sum += group.amount;
    }
    return exactAmount(sum);
  }
}

class CartAmounts {
  subtotal = 0;
  byProduct = new AmountsById();
  byCategory = new AmountsById();

  constructor(lines: readonly CartPricingLine[]) {
    for (const line of lines) {
      const amount = lineAmount(line.price, line.qty);
      this.subtotal += amount;
      this.byProduct.add(line.productId, amount);
      this.byCategory.add(line.categoryId ?? '', amount);
    }
    this.subtotal = exactAmount(this.subtotal);
  }
}

function coveredAmount({ scope, scopeIds }: CampaignTerms, cart: CartAmounts): number {
  if (scope === 'all') return cart.subtotal;
  if (scope === 'product') return cart.byProduct.sum(scopeIds ?? []);
  if (scope === 'category') return cart.byCategory.sum(scopeIds ?? []);
  return 0;
}

function campaignAmount(campaign: CampaignTerms, covered: number): number {
  const value = toNumber(campaign.value);
  if (campaign.type !== 'percent') return value;
  const amount = (covered * value) / 100;
  const cap = toNumber(campaign.maxDiscount);
  return cap > 0 ? Math.min(amount, cap) : amount;
}

/** The one campaign that takes the most off; of equal ones the first listed. */
function bestCampaign(campaigns: readonly CampaignTerms[], cart: CartAmounts) {
  let best: CampaignTerms | undefined;
  let bestAmount = 0;
  let bestLimit = 0;
  if (cart.subtotal > 0) {
    for (const campaign of campaigns) {
      if (cart.subtotal < toNumber(campaign.minPurchase)) continue;
      const limit = Math.min(coveredAmount(campaign, cart), cart.subtotal);
      if (limit <= 0) continue;
      const amount = Math.min(campaignAmount(campaign, limit), limit);
      if (amount <= bestAmount) continue;
      best = campaign;
      bestAmount = amount;
      bestLimit = limit;
    }
  }
  // Rounding up must not take more than the goods cost.
  const discount = Math.min(roundRupiah(bestAmount), Math.floor(bestLimit));
  return best && discount > 0
    ? { campaign: { id: best.id, name: best.name }, discount }
    : { campaign: null, discount: 0 };
}

function voucherOutcome(
  voucher: VoucherTerms,
  cart: CartAmounts,
  campaignDiscount: number,
  shippingCost: number,
): Pick<CartPricing, 'voucherEligibleSubtotal' | 'voucherDiscount' | 'voucherError'> {
  const limited = Boolean(voucher.categoryIds?.length);
  const eligible = limited ? cart.byCategory.sum(voucher.categoryIds!) : cart.subtotal;
  const refused = (voucherError: VoucherError) => ({
    voucherEligibleSubtotal: eligible,
    voucherDiscount: 0,
    voucherError,
  });
  if (limited && eligible <= 0) return refused('category');
  if (eligible < toNumber(voucher.minBelanja)) return refused('minBelanja');

  const limit =
    voucher.kind === 'ongkir' ? shippingCost : Math.min(eligible, cart.subtotal - campaignDiscount);
  const discount = Math.max(0, Math.min(toNumber(voucher.potongan), limit));
  return { voucherEligibleSubtotal: eligible, voucherDiscount: exactAmount(discount), voucherError: null };
}

/** What campaigns and a voucher take off a cart whose unit prices are already known. */
export function priceCart({ lines, campaigns = [], voucher, shippingCost }: CartPricingInput): CartPricing {
  const cart = new CartAmounts(lines);
  const { campaign, discount } = bestCampaign(campaigns, cart);
  const outcome = voucher
    ? voucherOutcome(voucher, cart, discount, toNumber(shippingCost))
    : { voucherEligibleSubtotal: 0, voucherDiscount: 0, voucherError: null };
  return { subtotal: cart.subtotal, campaign, campaignDiscount: discount, ...outcome };
}
