import { formatDate } from '#core/dates.ts';
import type { ClientErrorReport } from '#core/errorReport.ts';
import { ClientErrorSourceBadge, ERROR_SOURCES } from '#platform/clientErrors/ClientErrorSourceBadge.tsx';
import { CLIENT_ERRORS_KEY, clientErrorsApi } from '#platform/clientErrors/clientErrors.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { useOpenRecord } from '#ui/lists/useOpenRecord.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const ClientErrorPanel = lazyPart(
  async () => (await import('#platform/clientErrors/ClientErrorPanel.tsx')).ClientErrorPanel,
);

const time = ({ createdAt }: ClientErrorReport) => formatDate(createdAt, 'id', 'dateTime');
const device = ({ deviceModel, osVersion, appVersion }: ClientErrorReport) =>
  [deviceModel, osVersion, appVersion && `v${appVersion}`].filter(Boolean).join(' · ');

/** The faults that the apps of all stores have reported. Indonesian in every language. */
export default function ClientErrorsPage() {
  const opened = useOpenRecord<ClientErrorReport>();
  const list = usePagedList({
    key: CLIENT_ERRORS_KEY,
    filters: { source: '' },
    params: ({ search, filters, page, limit }) => ({
      storeSlug: search.trim(),
      source: filters.source,
      page,
      limit,
    }),
    pages: clientErrorsApi.list,
  });

  return (
    <>
      <ListScreen
        list={list}
        title="Laporan Error App"
        description="Crash dan error aplikasi Android dan web dari semua toko"
        noun="laporan"
        searchPlaceholder="Cari slug toko (mis. toko-berkah)…"
        rowName={({ message }) => message}
        filters={[
          {
            key: 'source',
            label: 'Jenis',
            options: [
              { value: '', label: 'Semua jenis' },
              ...Object.entries(ERROR_SOURCES).map(([value, { label }]) => ({ value, label })),
            ],
          },
        ]}
        columns={[
          {
            head: 'Pesan',
            cell: ({ message }) => <span className="line-clamp-2 font-mono text-small">{message}</span>,
            note: ({ screen }) => screen,
          },
          { head: 'Jenis', cell: ({ source }) => <ClientErrorSourceBadge source={source} /> },
          {
            head: 'Toko',
            cell: (report) => report.storeSlug ?? '–',
            note: (report) => device(report),
          },
          { head: 'Waktu', className: 'numeric whitespace-nowrap', cell: time },
        ]}
        card={(report) => ({
          title: <span className="font-mono text-small">{report.message}</span>,
          badges: <ClientErrorSourceBadge source={report.source} />,
          details: [report.storeSlug, report.screen, device(report), time(report)],
        })}
        onRow={opened.open}
        empty={{
          title: 'Belum ada laporan error',
          description: 'Kalau ada APK yang force-close atau error, laporannya akan muncul di sini.',
        }}
      />
      {opened.row && <ClientErrorPanel report={opened.row} onClose={opened.close} />}
    </>
  );
}
