import { useState } from 'react';
import { formatDate } from '#core/dates.ts';
import { ApplicationPanel } from '#platform/brands/ApplicationPanel.tsx';
import { BrandLogo } from '#platform/brands/BrandLogo.tsx';
import { CardLines } from '#platform/brands/CardLines.tsx';
import type { TabFrame } from '#platform/brands/tabFrame.ts';
import { useWhiteLabel } from '#platform/brands/useWhiteLabel.ts';
import { usePlatformSettings } from '#platform/settings/usePlatformSettings.ts';
import { ListScreen } from '#ui/lists/ListScreen.tsx';

const USUAL_PERCENT = 35;

/** The shops that wait to hear whether they get a brand of their own. */
export function BrandApplications({ frame }: { frame: TabFrame }) {
  const list = useWhiteLabel('pending_review');
  const settings = usePlatformSettings().query.data;
  const [openId, setOpenId] = useState<string>();
  const open = list.found.find(({ id }) => id === openId);
  return (
    <>
      <ListScreen
        list={list}
        {...frame}
        noun="pengajuan"
        rowName={({ name }) => name}
        searchPlaceholder="Cari merek…"
        card={(brand) => ({
          lead: <BrandLogo {...brand} />,
          title: brand.name,
          details: [
            brand.id,
            brand.domainType === 'custom' ? 'Domain sendiri' : 'Subdomain',
            brand.domain || '–',
          ],
          more: (
            <CardLines
              head={brand.ownerStore?.name || 'Toko pengaju tidak diketahui'}
              lines={[
                brand.ownerUser?.email,
                brand.ownerUser?.phone,
                brand.taxNpwp && [`NPWP ${brand.taxNpwp}`, brand.taxName].filter(Boolean).join(' · '),
                brand.applicationNote && `"${brand.applicationNote}"`,
                `Diajukan ${brand.appliedAt ? formatDate(brand.appliedAt) : '–'}`,
              ]}
            />
          ),
        })}
        onRow={({ id }) => setOpenId(id)}
        actions={({ id }) => [{ label: 'Review', icon: 'solar:eye-linear', onClick: () => setOpenId(id) }]}
        empty={{ title: 'Tidak ada pengajuan mitra yang menunggu review.' }}
      />
      {open && (
        <ApplicationPanel
          brand={open}
          usualPercent={settings?.whitelabelDefaultCommissionPct ?? USUAL_PERCENT}
          onClose={() => setOpenId(undefined)}
        />
      )}
    </>
  );
}
