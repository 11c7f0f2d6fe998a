import { expect, test } from 'vitest';
import { encodeDisbursementNote, type PawnDisbursement, parseDisbursementNote } from '#pawn/disbursement.ts';
import { monthFrom, monthlyStorageFee, type PawnTicket } from '#pawn/pawnTickets.ts';

const NONE = { cashAmt: 0, transferAmt: 0 };

test('how a loan was paid out travels in the notes and comes back out of them', () => {
  const written: [PawnDisbursement, string, string | undefined][] = [
    [NONE, '  ', undefined],
    [NONE, ' titip ', 'titip'],
    [{ ...NONE, method: 'cash' }, '', '[MB:cash]'],
    [
      { method: 'split', cashAmt: 600_000, transferAmt: 400_000 },
      'dus\nlengkap',
      '[MB:split:600000:400000]\ndus\nlengkap',
    ],
  ];
  for (const [disbursement, typed, notes] of written) {
    expect(encodeDisbursementNote(disbursement, typed)).toBe(notes);
    expect(parseDisbursementNote(notes)).toEqual({
      method: undefined,
      ...disbursement,
      cleanNotes: typed.trim() || undefined,
    });
  }
});

test('notes from elsewhere are read for what they hold', () => {
  const stored: [string | null, object][] = [
    [null, NONE],
    ['[MB:transfer]langsung', { ...NONE, method: 'transfer', cleanNotes: 'langsung' }],
    ['[MB:split]', { ...NONE, method: 'split' }],
    ['[MB:split:-5:10]', { ...NONE, cleanNotes: '[MB:split:-5:10]' }],
    ['lihat [MB:cash]', { ...NONE, cleanNotes: 'lihat [MB:cash]' }],
  ];
  for (const [notes, read] of stored) expect(parseDisbursementNote(notes)).toEqual(read);
});

test('the fee of a month is rounded to whole rupiah, half up', () => {
  const fee = (loanAmount: number, interestRate?: number) =>
    monthlyStorageFee({ loanAmount, interestRate } as PawnTicket);
  expect([fee(333_333, 2), fee(1_000_100, 1.5), fee(500_000)]).toEqual([6667, 15_002, 0]);
});

test('a ticket is due a month on, however long the months are', () => {
  const days: [string, string][] = [
    ['2027-12-15', '2028-01-15'],
    ['2027-01-31', '2027-03-03'],
    ['2028-01-31', '2028-03-02'],
  ];
  for (const [day, due] of days) expect(monthFrom(new Date(`${day}T08:00`))).toBe(due);
});
