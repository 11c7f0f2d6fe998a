import { afterEach, expect, test, vi } from 'vitest';
import { ApiError } from '#core/api.ts';
import { periodDays } from '#core/dates.ts';
import { transferProblem } from '#finance/kas/kasTransfer.ts';
import { kasSaveErrorMessage } from '#finance/kas.ts';
import { isManualKasTransaction, kasCategoryText } from '#finance/kasTransactions.ts';

afterEach(() => vi.useRealTimers());

test('only what was entered by hand can be corrected by hand', () => {
  const cases: [string | null, string | null, boolean][] = [
    ['Lainnya', null, true],
    ['Penjualan', '', true],
    [null, null, true],
    ['penjualan', null, false],
    ['transfer', null, false],
    ['Lainnya', 'PO-1', false],
  ];
  for (const [category, reference, isManual] of cases)
    expect(isManualKasTransaction({ category, reference }), `${category} ${reference}`).toBe(isManual);
});

test('a transfer needs two accounts and enough money in the first', () => {
  const accounts = [
    { id: 'till', balance: 50_000 },
    { id: 'bank', balance: 0 },
  ];
  const cases: [string, string, number, string | undefined][] = [
    ['till', '', 0, 'pilihKeduaAkun'],
    ['till', 'till', 0, 'akunTakSama'],
    ['till', 'bank', 0, 'jumlahHarus'],
    ['till', 'bank', 50_001, 'saldoTakCukup'],
    ['till', 'bank', 50_000, undefined],
  ];
  for (const [fromKasId, toKasId, amount, problem] of cases)
    expect(transferProblem({ fromKasId, toKasId, amount }, accounts)).toBe(problem);
});

test('an account that could not be saved says why, if the backend told it in words', () => {
  const cases: [number, string, string][] = [
    [400, 'Nama sudah dipakai', 'Nama sudah dipakai'],
    [400, 'Validation failed', 'Periksa isian'],
    [409, '', ''],
    [500, 'Internal server error', 'Periksa isian'],
  ];
  for (const [status, message, said] of cases)
    expect(kasSaveErrorMessage(new ApiError(status, message), 'Periksa isian')).toBe(said);
});

test("the cash screens' week has eight days, also over the end of a month", () => {
  vi.useFakeTimers({ now: new Date(2027, 2, 1, 0, 30) });
  expect(periodDays({ preset: 'week', from: '', to: '' }, 8)).toEqual({
    from: '2027-02-22',
    to: '2027-03-01',
  });
});

test('categories that the backend wrote read like those that people chose', () => {
  const cases = { retur_pembelian: 'Retur Pembelian', 'Non-operasional': 'Non-operasional', Gaji: 'Gaji' };
  for (const [stored, shown] of Object.entries(cases)) expect(kasCategoryText(stored)).toBe(shown);
});
