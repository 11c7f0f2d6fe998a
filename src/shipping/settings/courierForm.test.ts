import { expect, test } from 'vitest';
import {
  type CourierEntries,
  courierBody,
  courierEntries,
  courierProblems,
} from '#shipping/settings/courierForm.ts';
import type { StoreCourier } from '#shipping/storeCouriers.ts';

const courier = (changed: Partial<CourierEntries>) => ({
  ...courierEntries(),
  name: 'Antar',
  price: 5000,
  ...changed,
});

test.each<[Partial<CourierEntries>, string[]]>([
  [{ name: '  ', price: null, minWeight: 2, maxWeight: 1 }, ['name', 'price', 'weight']],
  [{ pricingMode: 'flat', price: 0, perKmPrice: 0 }, []],
  [{ pricingMode: 'distance', perKmPrice: 0 }, ['perKmPrice']],
  [{ coverageType: 'custom' }, ['coverage']],
  // Where it delivers is asked of flat couriers alone.
  [{ coverageType: 'custom', pricingMode: 'later' }, []],
  [{ minWeight: 2, maxWeight: null }, []],
])('%o is refused for %j', (changed, fields) => {
  expect(courierProblems(courier(changed))).toEqual(fields);
});

test('a courier is stored with what its way of pricing needs', () => {
  const stored = courierBody(
    courier({
      name: ' Ojek Andi ',
      price: 9000,
      pricingMode: 'later',
      minWeight: 1.25,
      coverageCities: ['Depok'],
    }),
  );
  expect(stored).toMatchObject({
    name: 'Ojek Andi',
    price: 0,
    vehicle: 'motor',
    minWeightGram: 1250,
    maxWeightGram: 0,
    coverageCities: [],
  });
  expect(courierBody(courier({ name: 'Motor kilat', vehicle: 'mobil' })).vehicle).toBe('mobil');
});

test('a courier that was priced by distance is not free once its price is fixed', () => {
  const stored = { ...courierBody(courier({ pricingMode: 'distance' })), id: 'jauh' } as StoreCourier;
  expect(courierProblems({ ...courierEntries(stored), pricingMode: 'flat' })).toEqual(['price']);
});
