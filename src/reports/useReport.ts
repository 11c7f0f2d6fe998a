import { useQuery } from '@tanstack/react-query';
import type { Period } from '#core/dates.ts';
import { type ReportName, reportKey, reportsApi } from '#reports/reports.ts';

export function useReport<Name extends ReportName>(name: Name, period: Period) {
  return useQuery({ queryKey: reportKey(name, period), queryFn: () => reportsApi.rows(name, period) });
}

export function useReportSummary(period: Period) {
  return useQuery({ queryKey: reportKey('summary', period), queryFn: () => reportsApi.summary(period) });
}
