import { expect, test } from 'vitest';
import { netProfit, technicianShare } from '#repair/serviceTickets.ts';

test("a technician's share is of what is left after the costs, rounded half up", () => {
  const jobs: [number, number | undefined, number, number][] = [
    [500_000, 200_000, 40, 120_000],
    [15, undefined, 10, 2],
    [100, 0, 12.5, 13],
    [50_000, 80_000, 40, 0],
  ];
  for (const [chargeAmount, costAmount, rate, share] of jobs)
    expect(technicianShare(netProfit({ chargeAmount, costAmount }), rate)).toBe(share);
});
