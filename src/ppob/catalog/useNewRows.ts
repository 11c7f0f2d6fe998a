import { useCallback, useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { importRowOf, isReady, type PpobCatalogNewRow, pasteRows } from '#ppob/catalog/newRows.ts';
import { PPOB_CATALOG_KEY, ppobCatalogApi } from '#ppob/catalog/ppobCatalog.ts';
import { toast } from '#ui/toast.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

function importedText(dibuat: number, dilewati: number): string {
  if (dibuat === 0) return 'Semua baris sudah ada di katalog (dilewati)';
  if (dilewati === 0) return `${formatNumber(dibuat)} baris berhasil ditambahkan`;
  return `${formatNumber(dibuat)} baris ditambahkan, ${formatNumber(dilewati)} dilewati (sudah ada)`;
}

/** The products that are being typed for the catalogue; the panel is open while there are any. */
export function useNewRows() {
  const [rows, setRows] = useState<PpobCatalogNewRow[]>([]);
  const change = useCallback(
    (key: string, changed: Partial<PpobCatalogNewRow>) =>
      setRows((before) => before.map((row) => (row.key === key ? { ...row, ...changed } : row))),
    [],
  );
  const remove = useCallback(
    (key: string) => setRows((before) => before.filter((row) => row.key !== key)),
    [],
  );
  const paste = useCallback(
    (cells: string[][], row: number, col: number) => setRows((before) => pasteRows(before, cells, row, col)),
    [],
  );
  const save = useWrite(async () => {
    const sent = rows.filter(isReady);
    const { dibuat, dilewati } = await ppobCatalogApi.bulkImport(sent.map(importRowOf));
    toast.success(importedText(dibuat, dilewati));
    const keys = new Set(sent.map(({ key }) => key));
    setRows((before) => before.filter(({ key }) => !keys.has(key)));
  }, PPOB_CATALOG_KEY);
  return {
    rows,
    add: (row: PpobCatalogNewRow) => setRows((before) => [...before, row]),
    change,
    remove,
    paste,
    save,
    clear: () => setRows([]),
  };
}
