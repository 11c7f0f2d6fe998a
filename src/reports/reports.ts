import { apiFetch, qs } from '#core/api.ts';
import { addDays, type Period, parseDateText, periodDays, toDateText, todayLocal } from '#core/dates.ts';

export interface ReportSummary {
  totalSales?: number;
  /** Of the period before, as the backend takes it. */
  prevRevenue?: number | null;
  totalTransactions?: number;
  prevOrders?: number | null;
  averageOrderValue?: number;
  totalCustomers?: number;
  categoryRevenues?: { category: string; revenue: number; percentage: number }[];
  paymentBreakdowns?: { method: string; amount: number; percentage: number }[];
}

export interface SalesReportRow {
  /** "2027-01-31", or "08:00" in a report by the hour. */
  date: string;
  orders: number;
  revenue: number;
  tunai?: number;
  transfer?: number;
  qris?: number;
  kredit?: number;
}

export interface PurchaseReportRow {
  date: string;
  poCount: number;
  total: number;
  paid: number;
  pending: number;
  totalRetur: number;
  net: number;
}

export interface CashReportRow {
  /** A day or an hour, as in `SalesReportRow`. */
  date: string;
  income: number;
  expense: number;
  balance: number;
}

export interface ProductReportRow {
  productId: string;
  name: string;
  category: string;
  qtySold: number;
  cost?: number;
  revenue: number;
  profit?: number;
  /** Percent. */
  margin?: number;
}

export interface CustomerReportRow {
  customerId: string;
  name: string;
  totalOrders: number;
  totalSpend: number;
  lastOrder?: string;
}

export interface DiscountReportRow {
  discountId: string;
  name: string;
  usageCount: number;
  totalDiscount: number;
  avgDiscount: number;
}

export interface CashierReportRow {
  staffId: string;
  name: string;
  shifts: number;
  transactions: number;
  revenue: number;
  avgPerShift: number;
}

/** The rows of each report, under the last part of its address. */
export interface ReportRows {
  sales: SalesReportRow;
  purchases: PurchaseReportRow;
  cash: CashReportRow;
  products: ProductReportRow;
  customers: CustomerReportRow;
  discounts: DiscountReportRow;
  'staff-performance': CashierReportRow;
}

export type ReportName = keyof ReportRows;

/** The backend sends the best-selling products alone. */
export const MOST_PRODUCTS = 50;

const HOURLY: string[] = ['sales', 'cash'];
export const isHourly = (period: Period) => period.preset === 'today';

interface ReportQuery {
  startDate: string;
  endDate: string;
  granularity?: 'hour';
}

function queryOf(name: ReportName | 'summary', period: Period): ReportQuery {
  const { from, to } = periodDays(period);
  const hourly = HOURLY.includes(name) && isHourly(period);
  return { startDate: from, endDate: to, ...(hourly && { granularity: 'hour' }) };
}

export const reportKey = (name: ReportName | 'summary', period: Period) => [
  'reports',
  name,
  queryOf(name, period),
];

export const reportsApi = {
  summary: (period: Period) =>
    apiFetch<ReportSummary>(`/reports/summary${qs({ ...queryOf('summary', period) })}`),
  async rows<Name extends ReportName>(name: Name, period: Period): Promise<ReportRows[Name][]> {
    const limit = name === 'products' ? MOST_PRODUCTS : undefined;
    const answer: unknown = await apiFetch(`/reports/${name}${qs({ ...queryOf(name, period), limit })}`);
    const list = (answer as { data?: unknown } | null)?.data ?? answer;
    return Array.isArray(list) ? list : [];
  },
};

const MOST_DAYS = 92;
const FEWEST_HOURS = 8;

/** The points of a period's charts, as the rows' `date` names them: its days, or today's last nine hours. */
export function chartPoints(period: Period): string[] {
  if (isHourly(period)) {
    const last = Math.max(new Date().getHours(), FEWEST_HOURS);
    return Array.from(
      { length: FEWEST_HOURS + 1 },
      (_, hour) => `${String(last - FEWEST_HOURS + hour).padStart(2, '0')}:00`,
    );
  }
  const days = periodDays(period);
  const end = parseDateText(days.to || todayLocal());
  const start = parseDateText(days.from || addDays(todayLocal(), -6));
  if (!start || !end) return [];
  const points: string[] = [];
  for (const day = end; day >= start && points.length < MOST_DAYS; day.setDate(day.getDate() - 1)) {
    points.unshift(toDateText(day));
  }
  return points;
}
