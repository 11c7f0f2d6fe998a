import { localDate } from '../books.ts';
import type { Call } from '../call.ts';
import type { Row } from '../database.ts';
import { sumOf } from '../figures.ts';
import { purposesOf } from '../purposes.ts';
import { bookValue } from './finance.ts';

/**
 * What the owner has put into the shop and taken out of it, as she wrote it down. What her accounts and shelves show
 * beyond that is hers too: what the shop began with, and cash that was entered as her own.
 */
export function ownersMoney(call: Call): Row[] {
  const purposeOf = purposesOf(call);
  const moves = call.table('kas-transactions').all();
  const of = (purpose: string, type: string) =>
    moves.filter((move) => move.type === type && purposeOf(move) === purpose);
  const entries = call.table('capital').all();
  const [drawings, deposits] = [true, false].map((isDrawing) =>
    entries.filter(({ type }) => (type === 'penarikan') === isDrawing),
  ) as [Row[], Row[]];

  const put = unpaired(deposits, of('owner', 'masuk'));
  // An entry without cash of its own tells all that was there on its day.
  const told = lastDay(put.entries);
  const later = put.moves.filter(({ date }) => localDate(date) > told);
  const sooner = put.moves.filter(({ date }) => localDate(date) <= told);
  const start = beganWith(call, (purpose, type) => sumOf(of(purpose, type), 'amount'));
  const untold = start + sumOf(sooner, 'amount') - sumOf(put.entries, 'amount');
  const taken = unpaired(drawings, of('owner', 'keluar'));

  const unwritten = [
    {
      id: 'modal-awal',
      type: 'setoran',
      description: 'Saldo dan stok awal',
      amount: told ? Math.max(0, untold) : untold,
      date: booksBegan(call),
    },
    {
      id: 'setoran-kas',
      type: 'setoran',
      description: 'Setoran di kas',
      amount: sumOf(later, 'amount'),
      date: lastDay(later),
    },
    {
      id: 'penarikan-kas',
      type: 'penarikan',
      description: 'Diambil dari kas',
      amount: Math.max(0, sumOf(taken.moves, 'amount') - sumOf(taken.entries, 'amount')),
      date: lastDay(taken.moves),
    },
  ].map((entry) => ({ ...entry, createdAt: entry.date, updatedAt: entry.date }));
  return [...unwritten.filter(({ amount }) => amount !== 0), ...entries];
}

const lastDay = (rows: Row[]): string =>
  rows
    .map(({ date }) => localDate(date))
    .sort()
    .at(-1) ?? '';

/** Entries and cash that don't tell of the same money: the same amount on the same day. */
function unpaired(entries: Row[], moves: Row[]): { entries: Row[]; moves: Row[] } {
  const left = [...moves];
  const alone = entries.filter(({ amount, date }) => {
    const at = left.findIndex((move) => move.amount === amount && localDate(move.date) === localDate(date));
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
  return { entries: alone, moves: left };
}

/** What was there without having been earned, bought or borrowed since the shop has kept its books here. */
function beganWith(call: Call, moved: (purpose: string, type: string) => number): number {
  const all = (kind: string) => call.table(kind).all();
  const sum = (rows: Row[], field = 'amount') => sumOf(rows, field);
  const stock = (kind: string) => sum(all('stockCosts').filter((cost) => cost.kind === kind));
  const debts = (type: string) =>
    sum(all('hutang-piutang').filter((debt) => debt.mode === 'manual' && debt.type === type));
  const began = booksBegan(call);
  const credit = call.db.table('creditEntries', call.storeId).all();
  const tokens = (type: string) =>
    sum(credit.filter((one) => one.type === type && !one.category.startsWith('ppob')));
  return (
    sum(all('kas'), 'initBalance') +
    stock('opening') +
    // Goods that were added by hand and not paid for, and those that a count found beyond what was ever missed.
    Math.max(0, -stock('uncounted') - moved('goods', 'keluar')) +
    Math.max(0, -stock('lost')) +
    sum(
      all('sppgPurchase').filter(({ kasId }) => !kasId),
      'total',
    ) +
    all('assets')
      .filter(({ acquiredDate }) => acquiredDate < began)
      .reduce((total, asset) => total + bookValue(asset, began).now, 0) -
    sum(all('hutang-panjang').filter(({ startDate }) => startDate && localDate(startDate) < began)) +
    (debts('piutang') - moved('debt', 'keluar')) -
    (debts('hutang') - moved('debt', 'masuk')) +
    (tokens('in') - tokens('out') - moved('tokens', 'keluar'))
  );
}

/** The day from which on the store's books are kept here. */
export const booksBegan = (call: Call): string =>
  localDate(call.db.table('stores').get(call.storeId)?.createdAt ?? new Date());
