import { readAllPages } from '#core/allPages.ts';
import { apiFetch, type PagedList, qs } from '#core/api.ts';
import { toNumber } from '#core/money.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** Money that the owner put into the shop ("setoran") or took out of it ("penarikan"). */
export interface CapitalEntry {
  id: string;
  date: string;
  type: string;
  description: string;
  amount: number;
}

export type CapitalInput = Pick<CapitalEntry, 'date' | 'amount' | 'description'>;

/** What a year of business came to, as far as the closing of its books shows it. */
export interface YearResult {
  revenue?: { net?: number };
  cogs?: number;
  grossProfit?: number;
  operatingExpenseTotal?: number;
  netProfit?: number;
}

/** A year whose books are closed. */
export interface BookClosing {
  id: string;
  /** Begins with the year. */
  period: string;
  type: string;
  netProfit?: number | null;
  summary?: YearResult | null;
  closedAt?: string | null;
  createdAt: string;
}

export interface BookClosingSummary {
  /** Profit of closed years that stayed in the shop. */
  labaDitahan?: number;
  /** Profit since then. */
  labaBerjalan?: number;
  preview?: {
    closed: boolean;
    /** What the closing moves, or has moved, into retained earnings. */
    transfer: number;
    pl?: YearResult;
  };
}

/** The year that a closing is for; this one, where its period doesn't begin with one. */
export const closedYear = ({ period }: BookClosing) =>
  Number.parseInt(period, 10) || new Date().getFullYear();

export const closedOn = ({ closedAt, createdAt }: BookClosing) => closedAt || createdAt;

/** Who closed a year: the records don't tell. */
export const CLOSED_BY = '-';

export const CAPITAL_KEY = ['capital'];
export const BOOK_CLOSINGS_KEY = ['book-closings'];

export const capitalApi = {
  async list(): Promise<CapitalEntry[]> {
    const entries = await readAllPages((page) =>
      apiFetch<PagedList<CapitalEntry>>(`/capital${qs({ page, pageSize: 200 })}`),
    );
    return entries.map((entry) => ({ ...entry, amount: toNumber(entry.amount) }));
  },
  create: (entry: CapitalInput & { type: 'setoran' | 'penarikan' }) => sendOnce('POST', '/capital', entry),
};

export const bookClosingsApi = {
  list: () => apiFetch<BookClosing[]>('/book-closings?type=yearly'),
  summary: (year: number) =>
    apiFetch<BookClosingSummary>(`/book-closings/summary${qs({ type: 'yearly', period: year })}`),
  close: (year: number) =>
    sendOnce('POST', '/book-closings', {
      period: String(year),
      type: 'yearly',
      notes: `Penutupan buku tahun ${year}`,
    }),
};

/** The last finished year, the only one whose books can be closed. */
export const closingYear = () => new Date().getFullYear() - 1;

/** The text that closes a year's books, letter for letter. */
export const closingPhrase = (year: number) => `TUTUP BUKU ${year}`;

/** The owner's part of the shop. */
export function equityOf(entries: CapitalEntry[], { labaDitahan, labaBerjalan }: BookClosingSummary = {}) {
  const newestFirst = entries.toSorted((a, b) => b.date.localeCompare(a.date));
  const priveList = newestFirst.filter(({ type }) => type === 'penarikan');
  const setoranList = newestFirst.filter(({ type }) => type !== 'penarikan');
  // What the owner put in first is what the shop began with.
  const initial = setoranList.at(-1);
  const modalAwal = initial?.amount ?? 0;
  const totalSetoran = sumOf(setoranList) - modalAwal;
  const totalPrive = sumOf(priveList);
  const kept = toNumber(labaDitahan);
  const current = toNumber(labaBerjalan);
  return {
    setoranList,
    priveList,
    initialId: initial?.id,
    modalAwal,
    totalSetoran,
    totalPrive,
    labaDitahan: kept,
    labaBersih: current,
    totalEquity: modalAwal + totalSetoran + kept + current - totalPrive,
  };
}

const sumOf = (entries: CapitalEntry[]) => entries.reduce((sum, { amount }) => sum + amount, 0);

/** What retained earnings grow from and to with a closing, or have grown with one that is done. */
export function retainedBy({ labaDitahan, preview }: BookClosingSummary) {
  const transfer = toNumber(preview?.transfer);
  const before = toNumber(labaDitahan) - (preview?.closed ? transfer : 0);
  return { before, transfer, after: before + transfer };
}
