import { apiFetch, qs } from '#core/api.ts';

/** Amounts are rupiah; deductions are positive. */
export interface ProfitLossStatement {
  revenue: { gross: number; returns: number; net: number };
  cogs: number;
  grossProfit: number;
  expenses: StatementLine[];
  depreciation: number;
  operatingExpenseTotal: number;
  /** Below zero for a loss. */
  netProfit: number;
  /** Percent. */
  netMargin: number;
}

export interface StatementLine {
  category: string;
  amount: number;
}

/** What the store has and owes now. */
export interface BalanceSheet {
  asOf: string;
  aktiva: { kas: number; piutangUsaha: number; persediaan: number; asetTetap: number; total: number };
  kewajiban: { hutangUsaha: number; hutangJkPanjang: number; total: number };
  ekuitas: { modalDisetor: number; labaDitahan: number; labaBerjalan?: number; total: number };
  /** By how much the two sides differ. */
  selisih: number;
}

/** Money out is below zero. */
export interface CashFlowSection {
  lines: StatementLine[];
  total: number;
}

export interface CashFlowStatement {
  saldoAwal: number;
  operating: CashFlowSection;
  investing: CashFlowSection;
  financing: CashFlowSection;
  netChange: number;
  saldoAkhir: number;
  /** By how much the end differs from the cash accounts. */
  reconDiff: number;
  note: string;
}

/** Value-added tax of a month. */
export interface TaxReport {
  ppnKeluaran: number;
  dppKeluaran: number;
  ppnMasukan: number;
  dppMasukan: number;
  /** Above zero is owed. */
  ppnTerutang: number;
  transactions: { date: string; code: string; dpp: number; tax: number }[];
  note: string;
}

/** "month" is 1 to 12 without a leading zero. */
export interface StatementMonth {
  month: string;
  year: string;
}

const ofMonth = ({ month, year }: StatementMonth) => qs({ month, year });

export const statementsApi = {
  profitLoss: (month: StatementMonth) =>
    apiFetch<ProfitLossStatement>(`/reports/financial/profit-loss${ofMonth(month)}`),
  balanceSheet: () => apiFetch<BalanceSheet>('/reports/financial/balance-sheet'),
  cashFlow: (month: StatementMonth) =>
    apiFetch<CashFlowStatement>(`/reports/financial/cash-flow${ofMonth(month)}`),
  tax: (month: StatementMonth) => apiFetch<TaxReport>(`/reports/financial/tax${ofMonth(month)}`),
};
