import { cn } from '#core/cn.ts';
import type { ApiDocParams } from '#site/apiDocs/apiDocs.ts';
import { docTextHtml } from '#site/apiDocs/docsHtml.ts';
import { Markup } from '#site/apiDocs/Markup.tsx';

const lookOf = (text: string) => /^(required|optional)/.exec(text)?.[1];

export function ApiDocParamsTable({ table: { columns, rows, note } }: { table: ApiDocParams }) {
  return (
    <>
      <div className="overflow-x-auto rounded-control border border-line">
        <table className="w-full text-left text-small">
          <thead className="bg-surface-muted text-ink-soft">
            <tr>
              {columns.map((column) => (
                <th key={column} className="px-3 py-2 font-semibold">
                  {column}
                </th>
              ))}
            </tr>
          </thead>
          <tbody className="divide-y divide-line">
            {rows.map(([name = '', ...cells]) => (
              <tr key={name}>
                <td className="px-3 py-2">
                  <code>{name}</code>
                </td>
                {cells.map((cell, i) => (
                  <td key={i} className="px-3 py-2">
                    {i < cells.length - 1 ? (
                      cell
                    ) : (
                      <Markup html={docTextHtml(cell)} className={cn(lookOf(cell) && `dr-${lookOf(cell)}`)} />
                    )}
                  </td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
      {note && <p className="mt-2 text-small text-ink-soft">{note}</p>}
    </>
  );
}
