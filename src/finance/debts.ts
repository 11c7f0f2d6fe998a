import { readAllPages } from '#core/allPages.ts';
import { apiFetch, apiRemove, apiSend, type PagedList, qs } from '#core/api.ts';
import { roundRupiah, toNumber } from '#core/money.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** Money that the store owes ("hutang") or is owed ("piutang"). */
export interface Debt {
  id: string;
  type: DebtType;
  /** What kind of party it is: "customer", "supplier", or what the backend calls it. */
  entityType: string;
  entityName: string;
  amount: number;
  paidAmount: number;
  /** "YYYY-MM-DD" */
  dueDate?: string | null;
  description?: string | null;
  createdAt: string;
}

export type DebtType = 'hutang' | 'piutang';

/** Made by the backend from sales and purchases, or entered by hand. */
export type DebtMode = 'auto' | 'manual';

export type DebtInput = Pick<Debt, 'type' | 'entityType' | 'entityName' | 'amount'> & {
  dueDate?: string;
  description?: string;
};

interface DebtListParams {
  type: DebtType;
  mode: DebtMode;
  search?: string;
  sort?: string;
}

export interface DebtPayment {
  id: string;
  amount: number;
  /** The account that the money goes through; the store's default one without it. */
  kasId?: string;
}

export const DEBTS_KEY = ['hutang-piutang'];

const pathOf = (id: string) => `/hutang-piutang/${encodeURIComponent(id)}`;

const read = (debt: Debt): Debt => ({
  ...debt,
  amount: toNumber(debt.amount),
  paidAmount: toNumber(debt.paidAmount),
});

export const debtsApi = {
  /** All of them: an old debt is no less owed for standing behind two hundred new ones. */
  async list(params: DebtListParams): Promise<Debt[]> {
    const debts = await readAllPages((page) =>
      apiFetch<PagedList<Debt>>(`/hutang-piutang${qs({ ...params, page, pageSize: 200 })}`),
    );
    return debts.map(read);
  },
  create: (debt: DebtInput) =>
    sendOnce<Debt>('POST', '/hutang-piutang', debt, undefined, ({ id }) => apiSend('PUT', pathOf(id), debt)),
  update: (id: string, changes: Partial<DebtInput>) => apiSend('PUT', pathOf(id), changes),
  remove: (id: string) => apiRemove(pathOf(id)),
  pay: ({ id, ...payment }: DebtPayment) => sendOnce('POST', `${pathOf(id)}/pay`, payment),
};

export type DebtStatus = 'belum' | 'partial' | 'lunas' | 'jatuh-tempo';

/** Where a debt stands. Its days are the backend's, which counts them in UTC. */
export function computeHPStatus({
  amount,
  paidAmount,
  dueDate,
}: Pick<Debt, 'amount' | 'paidAmount' | 'dueDate'>): DebtStatus {
  // Goods by weight leave a part of a rupiah that nobody can pay.
  if (roundRupiah(amount - paidAmount) <= 0) return 'lunas';
  if (dueDate && dueDate < new Date().toISOString().slice(0, 10)) return 'jatuh-tempo';
  return paidAmount > 0 ? 'partial' : 'belum';
}

/** What is left to pay; below 0 when too much was paid. */
export const debtRest = ({ amount, paidAmount }: Debt) => amount - paidAmount;

/** What to pay for an amount that was typed: whole rupiah settle a debt that has a part of one more. */
export const paymentFor = (debt: Debt, typed: number) =>
  typed >= roundRupiah(debtRest(debt)) ? debtRest(debt) : typed;

/** How much of it is paid, in percent. */
export const paidShare = ({ amount, paidAmount }: Debt) => (amount > 0 ? (paidAmount / amount) * 100 : 0);

/** What debts come to. */
export function debtStats(debts: Debt[]) {
  const stats = { total: 0, remaining: 0, overdue: 0, lunas: 0 };
  for (const debt of debts) {
    const status = computeHPStatus(debt);
    stats.total += debt.amount;
    stats.remaining += debtRest(debt);
    if (status === 'jatuh-tempo') stats.overdue += debtRest(debt);
    if (status === 'lunas') stats.lunas += 1;
  }
  return stats;
}
