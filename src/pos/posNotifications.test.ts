import { afterEach, expect, test, vi } from 'vitest';
import { toPosNotification } from '#pos/posNotifications.ts';

afterEach(() => {
  vi.useRealTimers();
});

test('tells the age of a notification', () => {
  vi.useFakeTimers({ now: new Date('2027-03-10T12:00:00Z') });
  const MINUTE = 60_000;
  const HOUR = 60 * MINUTE;
  const cases: [age: number, label: string][] = [
    [-5000, '1m'],
    [30_000, '1m'],
    [59 * MINUTE, '59m'],
    [60 * MINUTE, '1j'],
    [24 * HOUR - MINUTE, '23j'],
    [47 * HOUR, '1h'],
    [48 * HOUR, '2h'],
  ];
  for (const [age, label] of cases) {
    const createdAt = new Date(Date.now() - age).toISOString();
    const notice = { id: '1', type: 'order', title: 'Pesanan baru', isRead: false, createdAt };
    expect(toPosNotification(notice, 'id').time).toBe(label);
  }
});
