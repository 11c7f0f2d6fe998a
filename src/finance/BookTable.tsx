import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';

export interface BookColumn<Row> {
  head: string;
  cell: (row: Row) => ReactNode;
  numeric?: boolean;
  /** The width from which there is room for it. */
  from?: 'md' | 'xl';
}

interface BookTableProps<Row> {
  columns: BookColumn<Row>[];
  rows: Row[];
  rowKey: (row: Row) => string | number;
  /** Stands in for the rows while there are none. */
  empty?: string;
  /** The last line: what the rows come to. */
  total?: { label: string; value: ReactNode };
}

const FROM = { md: 'hidden md:table-cell', xl: 'hidden xl:table-cell' };

/** A short table of a book, whole on one page. */
export function BookTable<Row>({ columns, rows, rowKey, empty, total }: BookTableProps<Row>) {
  const look = (column: BookColumn<Row>) =>
    cn('px-2 first:pl-0 last:pr-0', column.numeric && 'text-right', column.from && FROM[column.from]);
  return (
    <div>
      <table className="w-full border-collapse text-left text-body">
        <thead className="text-caption text-ink-soft">
          <tr>
            {columns.map((column, index) => (
              <th
                key={column.head || index}
                scope="col"
                className={cn(look(column), 'h-9 font-semibold whitespace-nowrap')}
              >
                {column.head}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((row) => (
            <tr key={rowKey(row)} className="border-t border-line">
              {columns.map((column, index) => (
                <td
                  key={column.head || index}
                  className={cn(look(column), 'py-2.5 align-top', column.numeric && 'numeric')}
                >
                  {column.cell(row)}
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
      {rows.length === 0 && empty && (
        <p className="border-t border-line py-4 text-body text-ink-soft">{empty}</p>
      )}
      {total && (
        <p className="numeric flex justify-between gap-3 border-t border-line pt-3 font-semibold">
          <span>{total.label}</span>
          {total.value}
        </p>
      )}
    </div>
  );
}
