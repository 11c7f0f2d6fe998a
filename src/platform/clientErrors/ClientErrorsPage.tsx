import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatDate } from '#core/dates.ts';
import type { ClientErrorReport } from '#core/errorReport.ts';
import { ClientErrorDetails } from '#platform/clientErrors/ClientErrorDetails.tsx';
import { ClientErrorSourceBadge, ERROR_SOURCES } from '#platform/clientErrors/ClientErrorSourceBadge.tsx';
import { CLIENT_ERRORS_KEY, clientErrorsApi } from '#platform/clientErrors/clientErrors.ts';
import { IconButton } from '#ui/IconButton.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const time = ({ createdAt }: ClientErrorReport) => formatDate(createdAt, 'id', 'dateTime');
const device = ({ deviceModel, osVersion, appVersion }: ClientErrorReport) =>
  [deviceModel, osVersion, appVersion && `v${appVersion}`].filter(Boolean).join(' · ');

/** The faults that the apps of all stores have reported. Indonesian in every language. */
export default function ClientErrorsPage() {
  const [openId, setOpenId] = useState<string>();
  const isOpen = ({ id }: ClientErrorReport) => id === openId;
  const unfold = (report: ClientErrorReport) => setOpenId(isOpen(report) ? undefined : report.id);
  const list = usePagedList({
    key: CLIENT_ERRORS_KEY,
    filters: { source: '' },
    pageSize: 25,
    params: ({ search, filters, page, limit }) => ({
      storeSlug: search.trim(),
      source: filters.source,
      page,
      limit,
    }),
    pages: clientErrorsApi.list,
  });
  const message = (report: ClientErrorReport) => (
    <span className={cn('font-mono text-small wrap-anywhere', isOpen(report) ? 'block' : 'line-clamp-2')}>
      {report.message}
    </span>
  );

  return (
    <ListScreen
      list={list}
      title="Laporan Error App"
      description="Crash dan error aplikasi Android dan web dari semua toko"
      phoneDescription=""
      noun="laporan"
      failed="Gagal memuat data"
      searchPlaceholder="Cari slug toko (mis. toko-berkah)…"
      rowName={(report) => report.message}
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
        { head: 'Pesan', cell: message },
        { head: 'Jenis', cell: ({ source }) => <ClientErrorSourceBadge source={source} /> },
        { head: 'Toko', cell: ({ storeSlug }) => storeSlug ?? '–', note: device },
        { head: 'Waktu', className: 'numeric whitespace-nowrap', cell: time },
        {
          head: '',
          className: 'w-px',
          cell: (report) => (
            <IconButton
              icon="solar:alt-arrow-down-linear"
              label={`Rincian ${report.message}`}
              aria-expanded={isOpen(report)}
              iconClassName={cn('transition-transform', isOpen(report) && 'rotate-180')}
              onClick={() => unfold(report)}
            />
          ),
        },
      ]}
      unfold={(report) =>
        isOpen(report) && (
          <tr>
            <td colSpan={5}>
              <ClientErrorDetails report={report} />
            </td>
          </tr>
        )
      }
      card={(report) => ({
        title: <ClientErrorSourceBadge source={report.source} />,
        details: [time(report), report.storeSlug, device(report)],
        more: <p className="-mt-2 px-4 pb-3">{message(report)}</p>,
        isUnfolded: isOpen(report),
        below: isOpen(report) && <ClientErrorDetails report={report} />,
      })}
      onRow={unfold}
      empty={{
        title: 'Belum ada laporan error',
        description: 'Kalau ada APK yang force-close atau error, laporannya akan muncul di sini.',
      }}
    />
  );
}
