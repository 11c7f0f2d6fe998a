import type { ReactNode } from 'react';
import { useT } from '#core/lang.tsx';
import type { ReportName, ReportRows } from '#reports/reports.ts';
import { REPORT_COLUMNS } from '#reports/reportTables.ts';
import { REPORT_TEXTS } from '#reports/reportTexts.ts';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';

interface RowsCardProps<Name extends ReportName> {
  name: Name;
  title: string;
  rows: ReportRows[Name][];
  rowKey: (row: ReportRows[Name]) => string;
  aside?: ReactNode;
  empty?: string;
  isRanked?: boolean;
}

/** A report's rows, with the columns that its file has too. */
export function RowsCard<Name extends ReportName>({ name, title, aside, ...table }: RowsCardProps<Name>) {
  const t = useT(REPORT_TEXTS);
  return (
    <ReportCard title={title} aside={aside}>
      <ReportTable columns={REPORT_COLUMNS[name](t)} {...table} />
    </ReportCard>
  );
}
