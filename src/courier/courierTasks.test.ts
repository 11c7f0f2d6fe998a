import { expect, test } from 'vitest';
import { byTrip, waTextOtw } from '#courier/courierTasks.ts';
import type { DeliveryTask } from '#shipping/delivery.ts';

test('orders of one trip stand together where its first one stands', () => {
  const tasks = ['a trip', 'b', 'c trip', 'd last'].map((text) => {
    const [id, deliveryBatchId] = text.split(' ');
    return { id, deliveryBatchId } as DeliveryTask;
  });
  const shown = byTrip(tasks).map((trip) => [trip.id, trip.tasks.map(({ id }) => id).join('')]);
  expect(shown).toEqual([
    ['trip', 'ac'],
    [undefined, 'b'],
    ['last', 'd'],
  ]);
});

test('the message names what is known', () => {
  expect(waTextOtw(' Ani ', 'ORD-1')).toBe(
    'Halo Kak Ani, saya kurir. Pesanan Anda (No. ORD-1) sedang saya antar. Mohon standby di lokasi ya.',
  );
  expect(waTextOtw('', ' ')).toBe(
    'Halo Kak Pelanggan, saya kurir. Pesanan Anda sedang saya antar. Mohon standby di lokasi ya.',
  );
});
