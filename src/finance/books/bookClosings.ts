import { apiFetch, qs } from '#core/api.ts';
import { toNumber } from '#core/money.ts';
import { sendOnce } from '#offline/sendOnce.ts';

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

export const BOOK_CLOSINGS_KEY = ['book-closings'];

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

/** What retained earnings grow from and to with a closing, or have grown with one that is done. */
export function retainedBy({ labaDitahan, preview }: BookClosingSummary) {
  const transfer = toNumber(preview?.transfer);
  const before = toNumber(labaDitahan) - (preview?.closed ? transfer : 0);
  return { before, transfer, after: before + transfer };
}
