import { useQuery } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { adminMartApi } from '#marketplace/adminMartApi.ts';
import { CategoryRules } from '#marketplace/commission/CategoryRules.tsx';
import { CommissionReport } from '#marketplace/commission/CommissionReport.tsx';
import {
  COMMISSION_KEY,
  type MarketplaceCommission,
  percentsOf,
} from '#marketplace/commission/commission.ts';
import { DefaultRule } from '#marketplace/commission/DefaultRule.tsx';
import { useMarketplaceId, useMarketplaceName } from '#marketplace/useAdminMarketplace.ts';
import { LeaveGuard } from '#ui/forms/LeaveGuard.tsx';
import { useEdits } from '#ui/forms/useEdits.ts';
import { Loaded } from '#ui/Loaded.tsx';
import { PageHead } from '#ui/PageHead.tsx';

const TEXTS = {
  id: {
    judul: 'Komisi',
    subjudul: 'Potongan {name} dari tiap penjualan seller',
    gagal: 'Gagal memuat data komisi',
  },
  en: {
    judul: 'Commission',
    subjudul: "{name}'s cut from each seller sale",
    gagal: 'Failed to load commission data',
  },
} satisfies TextDictionary;

export default function MarketplaceCommissionPage() {
  const t = useT(TEXTS);
  const name = useMarketplaceName();
  const marketplaceId = useMarketplaceId();
  const rules = useQuery({
    queryKey: COMMISSION_KEY,
    queryFn: async () => adminMartApi.getCommission(await marketplaceId()),
  });

  return (
    <div className="flex flex-col gap-4">
      <PageHead title={t('judul')} description={t('subjudul', { name })} />
      <Loaded query={rules} failed={t('gagal')}>
        {(commission) => (
          <div className="grid items-start gap-4 lg:grid-cols-12">
            <CommissionRules commission={commission} />
            <CommissionReport className="lg:col-span-7" />
          </div>
        )}
      </Loaded>
    </div>
  );
}

function CommissionRules({ commission }: { commission: MarketplaceCommission }) {
  const percents = useEdits(percentsOf(commission));
  return (
    <div className="flex min-w-0 flex-col gap-4 lg:col-span-5">
      <LeaveGuard isChanged={() => percents.changed().length > 0} />
      <DefaultRule percents={percents} />
      <CategoryRules commission={commission} percents={percents} />
    </div>
  );
}
