import { useQuery } from '@tanstack/react-query';
import { readAllPages } from '#core/allPages.ts';
import { formatDate, periodDays } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { DeliveryBadge } from '#kitchen/DeliveryBadge.tsx';
import { pointsQuery, sppgApi } from '#kitchen/sppgApi.ts';
import type { SppgDistribution } from '#kitchen/sppgRecords.ts';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { useListPeriod } from '#ui/lists/useListPeriod.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';
import { StatCard } from '#ui/StatCard.tsx';

const TEXTS = {
  id: {
    nPorsi: '{n} porsi',
    judul: 'Distribusi',
    sub: 'Riwayat pengiriman: ke mana, berapa porsi, menu apa',
    noun: 'distribusi',
    cari: 'Cari sekolah, menu, atau penerima…',
    sekolah: 'Sekolah',
    semua: 'Semua sekolah',
    tigaPuluhHari: '30 Hari',
    terkirim: 'Porsi Terkirim',
    pengiriman: 'Pengiriman',
    dilayani: 'Sekolah Dilayani',
    colTanggal: 'Tanggal',
    colMenu: 'Menu',
    colPorsi: 'Porsi',
    colStatus: 'Status',
    colTerima: 'Diterima',
    kosong: 'Belum ada pengiriman',
    kosongDesc: 'Distribusi muncul setelah produksi dibagikan ke sekolah',
  },
  en: {
    nPorsi: '{n} portions',
    judul: 'Distribution',
    sub: 'Delivery history: where, how many portions, which menu',
    noun: 'distributions',
    cari: 'Search school, menu, or receiver…',
    sekolah: 'School',
    semua: 'All schools',
    tigaPuluhHari: '30 Days',
    terkirim: 'Portions Delivered',
    pengiriman: 'Deliveries',
    dilayani: 'Schools Served',
    colTanggal: 'Date',
    colPorsi: 'Portions',
    colTerima: 'Received',
    kosong: 'No deliveries yet',
    kosongDesc: 'Distribution appears after production is shared to schools',
  },
} satisfies TextDictionary;

interface Asked {
  titikId: string;
  startDate: string;
  endDate: string;
}

/** All of them: the totals above the list count every one. */
const readDeliveries = (asked: Asked) =>
  readAllPages((page) => sppgApi.distributionList({ ...asked, sort: 'date-desc', page, limit: 500 }));

const menuOf = ({ production }: SppgDistribution) => production?.menu?.name || '–';

/** Where the meals went. */
export default function SppgDistributionPage() {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const { data: points = [] } = useQuery(pointsQuery);
  const list = usePagedList({
    key: ['sppg', 'distribution'],
    params: ({ filters }): Asked => {
      const { from, to } = periodDays(filters);
      return { titikId: filters.titikId, startDate: from, endDate: to };
    },
    all: readDeliveries,
    searchIn: (row: SppgDistribution) => `${row.titik?.name} ${menuOf(row)} ${row.receivedBy} ${row.bastNo}`,
    filters: { titikId: '', preset: '30d', from: '', to: '' },
  });
  const period = useListPeriod(list);
  const [today, ...others] = period.presets;
  const rows = list.status === 'ready' ? list.found : undefined;
  const delivered = rows?.filter(({ status }) => status === 'delivered') ?? [];
  const figure = (count: number) => (rows ? formatNumber(count) : '–');

  return (
    <ListScreen
      list={list}
      title={t('judul')}
      description={t('sub')}
      noun={t('noun')}
      rowName={({ titik }) => titik?.name || '–'}
      searchPlaceholder={t('cari')}
      period={{ ...period, presets: [{ value: '30d', label: t('tigaPuluhHari') }, today!, ...others] }}
      filters={[
        {
          key: 'titikId',
          label: t('sekolah'),
          options: [
            { value: '', label: t('semua') },
            ...points.map(({ id, name }) => ({ value: id, label: name })),
          ],
        },
      ]}
      summary={
        <div className="mt-3 grid stat-row grid-cols-3 md:mt-0">
          <StatCard
            label={t('terkirim')}
            value={figure(delivered.reduce((sum, { portions }) => sum + portions, 0))}
          />
          <StatCard label={t('pengiriman')} value={figure(rows?.length ?? 0)} />
          <StatCard label={t('dilayani')} value={figure(new Set(rows?.map(({ titikId }) => titikId)).size)} />
        </div>
      }
      columns={[
        {
          head: t('colTanggal'),
          short: true,
          className: 'numeric whitespace-nowrap',
          cell: ({ date }) => formatDate(date, lang),
        },
        { head: t('sekolah'), cell: ({ titik }) => titik?.name || '–' },
        { head: t('colMenu'), cell: menuOf },
        { head: t('colPorsi'), numeric: true, cell: ({ portions }) => formatNumber(portions) },
        { head: t('colStatus'), cell: ({ status }) => <DeliveryBadge status={status} /> },
        {
          head: t('colTerima'),
          cell: ({ receivedBy }) => receivedBy || '–',
          note: ({ bastNo }) => bastNo && <span className="numeric whitespace-nowrap">BAST: {bastNo}</span>,
        },
      ]}
      card={(row) => ({
        title: row.titik?.name || '–',
        badges: <DeliveryBadge status={row.status} />,
        value: t('nPorsi', { n: formatNumber(row.portions) }),
        details: [formatDate(row.date, lang), menuOf(row), row.receivedBy],
      })}
      empty={{ title: t('kosong'), description: t('kosongDesc') }}
    />
  );
}
