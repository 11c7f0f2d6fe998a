import { apiFetch, qs } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** An advance ("bon") that an employee took, or a part paid back. */
export interface EmployeeLoanEntry {
  id: string;
  type: 'bon' | 'payment';
  amount: number;
  notes?: string | null;
  date: string;
}

export interface EmployeeLoan {
  employee: { name: string };
  entries: EmployeeLoanEntry[];
  totalBon: number;
  totalPayment: number;
  /** Still to be paid back. */
  balance: number;
}

interface NewLoanEntry {
  employeeId: string;
  type: EmployeeLoanEntry['type'];
  amount: number;
  notes?: string;
}

export const EMPLOYEE_LOANS_KEY = ['employee-loans'];

export const employeeLoansApi = {
  of: (employeeId: string) => apiFetch<EmployeeLoan>(`/employee-loans${qs({ employeeId })}`),
  create: (entry: NewLoanEntry) => sendOnce('POST', '/employee-loans', entry),
};
