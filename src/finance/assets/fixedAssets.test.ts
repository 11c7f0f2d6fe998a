import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assetStats, type FixedAsset, toFixedAssetView } from '#finance/assets/fixedAssets.ts';

beforeEach(() => vi.useFakeTimers({ now: new Date('2025-03-02T12:00:00') }));
afterEach(() => vi.useRealTimers());

const bought = (changes: Partial<FixedAsset>) =>
  toFixedAssetView({
    id: '1',
    name: 'Kulkas',
    cost: 12_000_000,
    acquiredDate: '2024-01-15',
    usefulLife: 60,
    ...changes,
  });

test('an asset loses the same part of its worth each month, down to what is left at the end', () => {
  // By hand: 12 million over 60 months is 200,000 a month; January 2024 to March 2025 is 14 months.
  expect(bought({})).toMatchObject({
    depPerMonth: 200_000,
    accumulated: 2_800_000,
    bookValue: 9_200_000,
    fullyDepreciated: false,
    cat: 'Lainnya',
  });
  const cases: [Partial<FixedAsset>, [accumulated: number, bookValue: number, pct: number, done: boolean]][] =
    [
      [{ acquiredDate: '2025-03-31' }, [0, 12_000_000, 0, false]],
      [{ usefulLife: 10, salvageValue: 2_000_000 }, [10_000_000, 2_000_000, 100, true]],
      [{ usefulLife: null }, [2_800_000, 9_200_000, 23, false]],
      [{ usefulLife: 0 }, [0, 12_000_000, 0, true]],
      [{ salvageValue: 12_000_000 }, [0, 12_000_000, 100, false]],
    ];
  for (const [changes, expected] of cases) {
    const { accumulated, bookValue, pct, fullyDepreciated } = bought(changes);
    expect([accumulated, bookValue, Math.round(pct), fullyDepreciated]).toEqual(expected);
  }
});

test('a sold asset counts in no total', () => {
  expect(assetStats([bought({}), bought({ status: 'inactive' })])).toEqual({
    totalBuku: 9_200_000,
    totalPerolehan: 12_000_000,
    totalAkm: 2_800_000,
  });
});
