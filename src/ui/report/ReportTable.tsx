import { startTransition, useEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import { cn } from '#core/cn.ts';
import { useLang } from '#core/lang.tsx';
import { useEndNear } from '#ui/lists/useEndNear.ts';
import { isFigure, type ReportColumn, shownValue } from '#ui/report/reportColumns.ts';

/** A year of sales has thousands of rows: drawn at once, they would hold a phone up for seconds. */
const FIRST_ROWS = 100;
const MOST_MORE = 400;

interface ReportTableProps<Row> {
  columns: ReportColumn<Row>[];
  rows: Row[];
  /** The row's place, where nothing else tells rows apart. */
  rowKey?: (row: Row) => string;
  /** Stands in for the rows when there are none. */
  empty?: string;
  /** Numbers the rows: their order says who or what comes first. */
  isRanked?: boolean;
}

/** The rows of a report. */
export function ReportTable<Row>({ columns, rows, rowKey, empty, isRanked }: ReportTableProps<Row>) {
  const { lang } = useLang();
  const [drawn, setDrawn] = useState(FIRST_ROWS);
  const end = useEndNear(() => startTransition(() => setDrawn(drawn + Math.min(drawn, MOST_MORE))), {
    isWatching: drawn < rows.length,
    count: drawn,
  });
  // On paper nobody can scroll: all rows are drawn.
  useEffect(() => {
    const drawAll = () => flushSync(() => setDrawn(Number.POSITIVE_INFINITY));
    addEventListener('beforeprint', drawAll);
    return () => removeEventListener('beforeprint', drawAll);
  }, []);
  const look = (column: ReportColumn<Row>) =>
    cn(
      'px-2 first:pl-0 last:pr-0 lg:px-3',
      isFigure(column) && 'numeric text-right',
      column.wide && 'hidden print:table-cell',
      column.wide && (column.wide === 'tablet' ? 'min-[640px]:table-cell' : 'lg:table-cell'),
    );

  return (
    <div>
      <div className="overflow-x-auto">
        <table className="w-full border-collapse text-left text-small lg:text-body">
          <thead className="text-caption text-ink-soft">
            <tr>
              {isRanked && (
                <th scope="col" className="w-8 font-semibold">
                  #
                </th>
              )}
              {columns.map((column) => (
                <th key={column.head} scope="col" className={cn(look(column), 'h-9 py-1 font-semibold')}>
                  {column.head}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rows.slice(0, drawn).map((row, place) => (
              <tr key={rowKey?.(row) ?? place} className="border-t border-line">
                {isRanked && <td className="numeric text-ink-soft">{place + 1}</td>}
                {columns.map((column) => {
                  const value = column.value(row);
                  return (
                    <td
                      key={column.head}
                      className={cn(
                        look(column),
                        'py-2.5',
                        isFigure(column) ? 'whitespace-nowrap' : 'wrap-anywhere',
                        column.signed && (Number(value ?? 0) < 0 ? 'text-danger' : 'text-success'),
                      )}
                    >
                      {column.cell ? column.cell(row) : shownValue(column, value, lang)}
                    </td>
                  );
                })}
              </tr>
            ))}
          </tbody>
        </table>
        {rows.length === 0 && empty && <p className="border-t border-line py-4 text-ink-soft">{empty}</p>}
      </div>
      <div ref={end} />
    </div>
  );
}
