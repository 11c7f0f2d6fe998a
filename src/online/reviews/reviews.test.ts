import { expect, test } from 'vitest';
import { type Review, reviewStats } from '#online/reviews/reviews.ts';

const review = (rating: number, rest: Partial<Review> = {}): Review => ({
  id: '',
  productId: '',
  customerName: '-',
  status: 'visible',
  createdAt: '',
  rating,
  ...rest,
});

test.each([
  ['no review', [], 0],
  ['5, 4 and 4', [5, 4, 4], 4.3],
  ['a half goes up', [5, 4, 4, 4], 4.3],
  ['4 and 5', [4, 5], 4.5],
])('the average of %s', (_what, ratings, avg) => {
  expect(reviewStats(ratings.map((rating) => review(rating))).avg).toBe(avg);
});

test('what waits for an answer: not what was hidden', () => {
  const reviews = [
    review(5, { status: 'pending' }),
    review(1, { status: 'hidden' }),
    review(4, { replyText: '' }),
    review(4, { replyText: 'Terima kasih' }),
  ];
  expect(reviewStats(reviews).unreplied).toBe(2);
});
