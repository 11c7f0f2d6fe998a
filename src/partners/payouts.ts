import { toNumber } from '#core/money.ts';
import type { CommissionWithdrawal, PartnerCommission, PayoutInput } from '#partners/whiteLabel.ts';
import type { BadgeVariant } from '#ui/Badge.tsx';
import type { FormProblem } from '#ui/forms/useFormSubmit.tsx';

const MIN_WITHDRAW = 50_000;

export const PAYOUT_STATUS: Record<string, { label: string; tone: BadgeVariant }> = {
  diproses: { label: 'Diproses', tone: 'warning' },
  selesai: { label: 'Selesai', tone: 'success' },
  ditolak: { label: 'Ditolak', tone: 'danger' },
};

/** The operators have yet to transfer it. */
export const isWaiting = ({ status }: CommissionWithdrawal) => status === 'diproses';

export const LEDGER_LABELS: Record<string, string> = {
  accrual: 'Komisi langganan toko',
  withdraw: 'Pencairan diajukan',
  withdraw_refund: 'Pencairan ditolak, saldo kembali',
  adjustment: 'Penyesuaian manual',
};

/** Between what amounts the partner may ask for. */
export const payoutLimits = ({ balance, minWithdraw = MIN_WITHDRAW }: PartnerCommission) => ({
  balance: toNumber(balance),
  minimum: minWithdraw,
});

/** What keeps a payout from being asked for. */
export function payoutProblem(
  { amount, bankName, accountNo, accountName }: PayoutInput,
  { balance, minimum }: { balance: number; minimum: number },
): FormProblem | undefined {
  if (amount < minimum || amount > balance)
    return { field: 'amount', text: amount > balance ? 'Melebihi saldo' : 'Kurang dari minimum' };
  if (!bankName.trim()) return { field: 'bankName', text: 'Isi nama bank' };
  if (!accountNo.trim()) return { field: 'accountNo', text: 'Isi nomor rekening' };
  return accountName.trim() ? undefined : { field: 'accountName', text: 'Isi nama pemilik rekening' };
}
