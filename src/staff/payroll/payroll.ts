import { apiFetch, apiRemove, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** One employee's payslip, as its period lists it. Amounts are rupiah. */
export interface PayrollSlipSummary {
  id: string;
  employeeName: string;
  position: string;
  status: 'draft' | 'finalized';
  grossAmount: number;
  deductionAmount: number;
  netAmount: number;
  daysPresent: number;
  daysOff: number;
}

/** A payroll period with a payslip for each employee. */
export interface PayrollRun {
  id: string;
  periodLabel: string;
  periodStart: string;
  periodEnd: string;
  status: 'draft' | 'finalized' | 'paid';
  totalAmount: number;
  /** Only where one period is read. */
  slips?: PayrollSlipSummary[];
}

export interface PayrollSlipLine {
  id: string;
  section: 'earning' | 'deduction';
  /** Where the line comes from. */
  code: string;
  label: string;
  amount: number;
}

export interface PayrollSlip extends PayrollSlipSummary {
  payrollRunId: string;
  run?: Pick<PayrollRun, 'periodStart' | 'periodEnd' | 'periodLabel'>;
  /** Which form the printed slip has: "staff", "technician" or "owner". */
  format: string;
  payType: string;
  daysSick: number;
  daysPermit: number;
  daysAbsent: number;
  /** The employee's advance before this slip, what it pays back, and what is left. */
  loanBalanceBefore: number;
  loanPayment: number;
  loanBalanceAfter: number;
  lines: PayrollSlipLine[];
}

export interface NewPayrollRun {
  periodStart: string;
  periodEnd: string;
  periodLabel?: string;
  /** With the holiday allowance, as an estimate. */
  includeThr: boolean;
}

export const PAYROLL_RUNS_KEY = ['payroll-runs'];
/** Of one period with its slips. */
export const PAYROLL_RUN_KEY = ['payroll-run'];
export const PAYROLL_SLIPS_KEY = ['payroll-slip'];

const pathOf = (id: string) => recordPath('/payroll-runs', id);

export const payrollApi = {
  runs: (query: { page: number; limit: number }) =>
    apiFetch<PagedList<PayrollRun>>(`/payroll-runs${qs(query)}`),
  run: (id: string) => apiFetch<PayrollRun>(pathOf(id)),
  createRun: (run: NewPayrollRun) => sendOnce<PayrollRun>('POST', '/payroll-runs', run),
  /** Only of a draft; the commissions in its slips are open again. */
  removeRun: (id: string) => apiRemove(pathOf(id)),
  slip: (id: string) => apiFetch<PayrollSlip>(`/payroll-slips${qs({ id })}`),
  adjustLine: (change: { slipId: string; lineId: string; amount: number }) =>
    apiSend('POST', '/payroll-slips/adjust-line', change),
  /** Pays the slip from the shop's default account; nothing on it changes after that. */
  finalize: (slip: { id: string; loanDeduction: number }) =>
    sendOnce<PayrollSlip>('POST', '/payroll-slips/finalize', slip),
};

/** What a slip holds back. A final one may name the advance that it paid back in `loanPayment` alone. */
export function deductionsOf(
  slip: Pick<PayrollSlip, 'lines' | 'loanPayment' | 'grossAmount' | 'netAmount'>,
  advanceLabel: string,
): Pick<PayrollSlipLine, 'id' | 'label' | 'amount'>[] {
  const lines = slip.lines.filter(({ section }) => section === 'deduction');
  const listed = lines.reduce((sum, { amount }) => sum + amount, 0);
  const isListed = slip.loanPayment === 0 || slip.grossAmount - listed <= slip.netAmount;
  return isListed ? lines : [...lines, { id: 'advance', label: advanceLabel, amount: slip.loanPayment }];
}

/** What the employee receives if a draft were final now, with so much of the advance paid back. */
export function draftNet(slip: Pick<PayrollSlip, 'grossAmount' | 'lines'>, loanDeduction: number): number {
  const deducted = slip.lines
    .filter(({ section }) => section === 'deduction')
    .reduce((sum, { amount }) => sum + amount, 0);
  return slip.grossAmount - deducted - loanDeduction;
}
