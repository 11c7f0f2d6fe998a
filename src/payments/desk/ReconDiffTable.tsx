import { ReportCard } from '#ui/report/ReportCard.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';
import type { ReportColumn } from '#ui/report/reportColumns.ts';

interface ReconDiffTableProps<Row> {
  title: string;
  rows: Row[];
  emptyDesc: string;
  columns: ReportColumn<Row>[];
}

const MOST_ROWS = 200;

/** One kind of difference between the gateway's statement and the ledger. */
export function ReconDiffTable<Row>({ title, rows, emptyDesc, columns }: ReconDiffTableProps<Row>) {
  return (
    <ReportCard title={title}>
      {rows.length === 0 ? (
        <div>
          <p className="font-semibold text-success">Tidak ada selisih</p>
          <p className="text-small text-ink-soft">{emptyDesc}</p>
        </div>
      ) : (
        <ReportTable rows={rows.slice(0, MOST_ROWS)} columns={columns} />
      )}
      {rows.length > MOST_ROWS && (
        <p className="text-small text-ink-soft">
          Menampilkan {MOST_ROWS} dari {rows.length} baris.
        </p>
      )}
    </ReportCard>
  );
}
