import { expect, test } from 'vitest';
import { singular } from '#ui/lists/nounTexts.ts';

test('the English texts of a list name one of its rows', () => {
  const nouns = {
    discounts: 'discount',
    categories: 'category',
    branches: 'branch',
    warehouses: 'warehouse',
  };
  for (const [many, one] of Object.entries(nouns)) expect(singular(many)).toBe(one);
});
