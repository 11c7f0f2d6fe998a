import { recordPath } from '#core/api.ts';
import { localDayOf, toDateText, todayLocal } from '#core/dates.ts';
import { roundRupiah } from '#core/money.ts';
import { recordApi } from '#offline/recordApi.ts';
import { sendOnce } from '#offline/sendOnce.ts';

export type PawnStatus = 'active' | 'redeemed' | 'forfeited';

/** Something left with the shop as security for a loan. */
export interface PawnTicket {
  id: string;
  ticketNo: string;
  status: PawnStatus;
  customerName: string;
  customerPhone?: string | null;
  /** Of the customer's identity card. */
  customerNik?: string | null;
  customerAddress?: string | null;
  itemDescription: string;
  /** What the shop thinks it is worth; no amount follows from it. */
  itemEstimatedValue?: number | null;
  loanAmount: number;
  /** The storage fee of a month, in percent of the loan. */
  interestRate?: number | null;
  depositDate: string;
  /** The last day to redeem it. */
  dueDate: string;
  /** May begin with how the loan was paid out: `parseDisbursementNote` reads it. */
  notes?: string | null;
  /** What redeems it today, while it is active. */
  projectedRedemption?: number | null;
  redeemedAmount?: number | null;
  redeemedAt?: string | null;
}

type PawnTicketInput = Pick<PawnTicket, 'customerName' | 'itemDescription' | 'loanAmount' | 'dueDate'> & {
  customerPhone?: string;
  customerNik?: string;
  customerAddress?: string;
  itemEstimatedValue?: number;
  interestRate?: number;
  notes?: string;
};

interface PawnTicketQuery {
  status?: string;
  search?: string;
  page?: number;
  limit?: number;
}

export const PAWN_TICKETS_KEY = ['pawn-tickets'];

export const pawnTicketsApi = {
  ...recordApi<PawnTicket, PawnTicketInput, PawnTicketQuery>('/pawn-tickets'),
  /** Pays the loan out. */
  create: (ticket: PawnTicketInput) => sendOnce<PawnTicket>('POST', '/pawn-tickets', ticket),
  /** Without an amount the backend takes its own estimate. */
  redeem: (id: string, overrideAmount?: number) =>
    sendOnce<PawnTicket>('POST', `${recordPath('/pawn-tickets', id)}/redeem`, { overrideAmount }),
};

export const pawnTicketHref = ({ id }: Pick<PawnTicket, 'id'>) =>
  `/gadai/detail?id=${encodeURIComponent(id)}`;

export const isOverdue = ({ status, dueDate }: PawnTicket) =>
  status === 'active' && localDayOf(dueDate) < todayLocal();

export const monthlyStorageFee = ({ interestRate, loanAmount }: PawnTicket) =>
  roundRupiah(((interestRate ?? 0) / 100) * loanAmount);

/** The same day of the next month; a day that it doesn't have runs on into the month after. */
export const monthFrom = (day: Date) =>
  toDateText(new Date(day.getFullYear(), day.getMonth() + 1, day.getDate()));
