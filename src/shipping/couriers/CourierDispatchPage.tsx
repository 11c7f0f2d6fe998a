import { useState } from 'react';
import { DispatchHistoryTab } from '#shipping/couriers/DispatchHistoryTab.tsx';
import { DispatchQueueTab } from '#shipping/couriers/DispatchQueueTab.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { Tabs } from '#ui/Tabs.tsx';

const TABS = [
  { value: 'antrean', label: 'Antrean' },
  { value: 'riwayat', label: 'Riwayat' },
] as const;

/** Where a store gives its deliveries to its own couriers. */
export default function CourierDispatchPage() {
  const [tab, setTab] = useState<(typeof TABS)[number]['value']>('antrean');
  return (
    <div className="flex flex-col gap-4">
      <PageHead title="Pengiriman Kurir" description="Tugaskan pesanan kurir toko & lihat riwayat antaran" />
      <Tabs options={TABS} value={tab} onChange={setTab} />
      {tab === 'antrean' ? <DispatchQueueTab /> : <DispatchHistoryTab />}
    </div>
  );
}
