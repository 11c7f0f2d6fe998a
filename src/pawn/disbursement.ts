/** How a loan was paid out: in cash, by transfer, or in parts of both. */
export type DisbursementMethod = 'cash' | 'transfer' | 'split';

export interface PawnDisbursement {
  method?: DisbursementMethod;
  /** The parts of a split loan. */
  cashAmt: number;
  transferAmt: number;
}

/** The notes of a new ticket: how the loan was paid out, before what was typed. */
export function encodeDisbursementNote(
  { method, cashAmt, transferAmt }: PawnDisbursement,
  typed: string,
): string | undefined {
  const notes = typed.trim();
  if (!method) return notes || undefined;
  const parts = method === 'split' ? `:${Math.round(cashAmt)}:${Math.round(transferAmt)}` : '';
  return `[MB:${method}${parts}]${notes && `\n${notes}`}`;
}

/** Takes a ticket's notes apart again. */
export function parseDisbursementNote(
  notes: string | null | undefined,
): PawnDisbursement & { cleanNotes?: string } {
  const [prefix = '', method, cash = 0, transfer = 0] =
    /^\[MB:(cash|transfer|split)(?::(\d+):(\d+))?\]\n?/.exec(notes ?? '') ?? [];
  return {
    method: method as DisbursementMethod | undefined,
    cashAmt: Number(cash),
    transferAmt: Number(transfer),
    cleanNotes: notes?.slice(prefix.length) || undefined,
  };
}
