import { useState } from 'react';
import { TextCell } from '#ui/cells/TextCell.tsx';

const COLUMNS = ['Nama', 'SKU', 'Stok'];

export default function Cells() {
  const [rows, setRows] = useState([
    ['Kopi susu', 'K-01', '12'],
    ['Teh manis', 'T-01', '40'],
    ['Roti bakar', 'R-01', '8'],
  ]);
  const [saved, setSaved] = useState<string[]>([]);

  function write(row: number, col: number, cells: string[][]) {
    setRows((before) => before.map((texts, r) => texts.map((text, c) => cells[r - row]?.[c - col] ?? text)));
  }

  return (
    <div className="flex flex-col gap-3">
      <table className="w-full text-left">
        <thead className="text-caption text-ink-soft">
          <tr>
            {COLUMNS.map((column) => (
              <th key={column} className="px-2 font-semibold last:text-right">
                {column}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {rows.map((texts, row) => (
            <tr key={row} className="border-t border-line">
              {texts.map((text, col) => (
                <td key={col}>
                  <TextCell
                    place={{ grid: 'kit', row, col }}
                    label={`${COLUMNS[col]} ${row + 1}`}
                    value={text}
                    numeric={col === 2}
                    onCommit={(typed) => {
                      if (col === 0 && typed.trim() === '') return false;
                      write(row, col, [[typed]]);
                      setSaved((before) => [...before, typed]);
                    }}
                    onPasteCells={(cells) => write(row, col, cells)}
                  />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
      <p className="text-small text-ink-soft">Tersimpan: {saved.join(', ') || '–'}</p>
    </div>
  );
}
