import { readAllPages } from '#core/allPages.ts';
import { formatDate } from '#core/dates.ts';
import { platformApi } from '#platform/platform.ts';
import type { PlatformStore, StoreQuery } from '#platform/stores/platformStore.ts';
import { downloadXlsx } from '#ui/xlsx/downloadXlsx.ts';

/** Head and width of each column. The file is Indonesian in every language. */
const COLUMNS: [string, number][] = [
  ['Nama Toko', 28],
  ['Slug', 22],
  ['Pemilik', 22],
  ['Email', 28],
  ['No. HP Pemilik', 16],
  ['No. WA Usaha', 16],
  ['Status', 10],
  ['Outlet', 8],
  ['Transaksi', 10],
  ['Kota', 18],
  ['Tanggal Bergabung', 16],
];

const cellsOf = (store: PlatformStore) => [
  store.name,
  store.slug,
  store.ownerName,
  store.ownerEmail,
  store.ownerPhone,
  store.businessPhone,
  store.isActive ? 'Aktif' : 'Nonaktif',
  store.outletCount ?? 0,
  store.totalTransactions ?? 0,
  store.city,
  formatDate(store.createdAt),
];

/** Every store that the query finds, as a spreadsheet file. */
export async function exportStoreList(query: StoreQuery): Promise<void> {
  const rows = await readAllPages(async (page) => {
    const { data, meta } = await platformApi.listStores({ ...query, page, pageSize: 500 });
    // Page by page: thousands of stores at once would hold up the screen.
    return { data: data.map((store) => ({ id: store.id, cells: cellsOf(store) })), meta };
  });
  // The operators work in several time zones: their files are dated in UTC.
  await downloadXlsx(
    `daftar-toko-${new Date().toISOString().slice(0, 10)}.xlsx`,
    COLUMNS.map(([head]) => head),
    rows.map(({ cells }) => cells),
    { sheetName: 'Toko', widths: COLUMNS.map(([, width]) => width) },
  );
}
