import { type ReactNode, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { TopupRequests } from '#online/wallets/TopupRequests.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { Tabs } from '#ui/Tabs.tsx';

const TEXTS = {
  id: {
    menunggu: 'Menunggu',
    dikonfirmasi: 'Dikonfirmasi',
    ditolak: 'Ditolak',
    all: 'Semua',
    saldo: 'Saldo Pelanggan',
  },
  en: {
    menunggu: 'Pending',
    dikonfirmasi: 'Confirmed',
    ditolak: 'Rejected',
    all: 'All',
    saldo: 'Customer Balance',
  },
} satisfies TextDictionary;

const CustomerWalletsTab = lazyPart(
  async () => (await import('#online/wallets/CustomerWalletsTab.tsx')).CustomerWalletsTab,
);

const TABS = ['menunggu', 'dikonfirmasi', 'ditolak', 'all', 'saldo'] as const;

/** Customers' transfers to their balance at the shop, and what each of them has there. */
export default function OnlineTopupsPage() {
  const t = useT(TEXTS);
  const [chosen, setChosen] = useState<(typeof TABS)[number]>();
  const tab = chosen ?? 'menunggu';
  const tabs: ReactNode = (
    <Tabs
      options={TABS.map((value) => ({ value, label: t(value) }))}
      value={tab}
      onChange={setChosen}
      takesFocus={chosen !== undefined}
      className="my-3 md:my-0"
    />
  );
  return tab === 'saldo' ? (
    <CustomerWalletsTab tabs={tabs} />
  ) : (
    <TopupRequests key={tab} status={tab} tabs={tabs} />
  );
}
