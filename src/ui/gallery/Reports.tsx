import { useState } from 'react';
import { MadeUpScreen } from '#ui/gallery/ListScreens.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';

const SOLD = [
  { name: 'Kopi susu', qty: 48, total: 864_000 },
  { name: 'Roti bakar', qty: 21, total: 315_000 },
  { name: 'Teh manis', qty: 35, total: 175_000 },
];

export default function Reports() {
  const [search, setSearch] = useState('');
  return (
    <MadeUpScreen frame="report">
      <div className="flex flex-col gap-4">
        <PageHead
          title="Produk Terlaris"
          description="Yang paling banyak terjual hari ini."
          parent={{ label: 'Laporan', href: '/__kit' }}
          tools={[{ label: 'Unduh laporan', icon: 'solar:download-linear', onClick: () => {} }]}
        />
        <ReportCard
          title="Penjualan per Produk"
          subtitle="1 Jan 2027"
          aside={
            <SearchBox
              value={search}
              onChange={setSearch}
              placeholder="Cari produk terjual…"
              className="w-full md:w-64"
            />
          }
        >
          <ReportTable
            isRanked
            columns={[
              { head: 'Produk', value: ({ name }) => name },
              { head: 'Terjual', kind: 'number', value: ({ qty }) => qty },
              { head: 'Total', kind: 'money', value: ({ total }) => total },
            ]}
            rows={SOLD.filter(({ name }) => name.toLowerCase().includes(search.toLowerCase()))}
            empty="Tidak ada produk yang cocok."
          />
        </ReportCard>
      </div>
    </MadeUpScreen>
  );
}
