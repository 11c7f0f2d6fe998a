import { type CampaignTerms, priceCart } from '#pricing/cartDiscounts.ts';
import { median } from './median.ts';

const CATEGORIES = 10;
const lines = Array.from({ length: 100 }, (_, index) => ({
  productId: `product-${index}`,
  categoryId: `category-${index % CATEGORIES}`,
  price: 1000 + index * 137,
  qty: 1 + (index % 5),
}));

const scopes = ['all', 'product', 'category'];
const campaigns: CampaignTerms[] = Array.from({ length: 100 }, (_, index) => {
  const scope = scopes[index % scopes.length]!;
  const count = scope === 'product' ? 50 : 3;
  return {
    id: `campaign-${index}`,
    name: `Campaign ${index}`,
    type: index % 2 ? 'percent' : 'nominal',
    value: index % 2 ? 5 + (index % 40) : 5000 + index * 100,
    maxDiscount: index % 4 ? null : 20_000,
    minPurchase: index * 1000,
    scope,
    scopeIds:
      scope === 'all' ? [] : Array.from({ length: count }, (_, id) => `${scope}-${(id * 7 + index) % 200}`),
  };
});
const voucher = {
  kind: 'diskon',
  potongan: 10_000,
  minBelanja: 0,
  categoryIds: ['category-1', 'category-2'],
};

export default async function bench() {
  const times: number[] = [];
  for (let round = 0; round < 500; round++) {
    const start = performance.now();
    priceCart({ lines, campaigns, voucher });
    times.push(performance.now() - start);
  }
  return [
    { name: 'Price a cart of 100 lines against 100 campaigns', value: median(times), unit: 'ms', budget: 1 },
  ];
}
