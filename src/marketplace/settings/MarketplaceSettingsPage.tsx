import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAdminMarketplace } from '#marketplace/useAdminMarketplace.ts';
import { HintBox } from '#ui/HintBox.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';

const TEXTS = {
  id: {
    pageTitle: 'Pengaturan Marketplace',
    pageSubtitle: 'Konfigurasi umum {name}',
    sectionIdentityTitle: 'Identitas Marketplace',
    sectionIdentityDesc: 'Nama dan informasi dasar marketplace',
    fieldMarketplaceName: 'Nama Marketplace',
    hintMarketplaceName: 'Tampil di header dan halaman publik',
    fieldTagline: 'Tagline',
    diubahOperator: 'Nama marketplace diganti oleh operator platform. Hubungi mereka untuk mengubahnya.',
    gagal: 'Gagal memuat data marketplace',
  },
  en: {
    pageTitle: 'Marketplace Settings',
    pageSubtitle: 'General {name} configuration',
    sectionIdentityTitle: 'Marketplace Identity',
    sectionIdentityDesc: 'Marketplace name and basic information',
    fieldMarketplaceName: 'Marketplace Name',
    hintMarketplaceName: 'Shown in the header and public pages',
    diubahOperator: "The platform's operators change the marketplace's name. Contact them for it.",
    gagal: 'Failed to load the marketplace',
  },
} satisfies TextDictionary;

const TAGLINE = 'Belanja lebih mudah, seller lebih untung';

export default function MarketplaceSettingsPage() {
  const t = useT(TEXTS);
  const marketplace = useAdminMarketplace();
  return (
    <div className="flex max-w-3xl flex-col gap-4">
      <PageHead
        title={t('pageTitle')}
        description={t('pageSubtitle', { name: marketplace.data?.name ?? 'Marketplace' })}
      />
      <Loaded query={marketplace} failed={t('gagal')} rows={2}>
        {({ name }) => (
          <ReportCard title={t('sectionIdentityTitle')} subtitle={t('sectionIdentityDesc')}>
            <dl className="flex flex-col gap-4">
              <SettingsField label={t('fieldMarketplaceName')} hint={t('hintMarketplaceName')}>
                {name}
              </SettingsField>
              <SettingsField label={t('fieldTagline')}>{TAGLINE}</SettingsField>
            </dl>
            <HintBox>{t('diubahOperator')}</HintBox>
          </ReportCard>
        )}
      </Loaded>
    </div>
  );
}

function SettingsField({ label, hint, children }: { label: string; hint?: string; children: string }) {
  return (
    <div className="border-t border-line pt-4">
      <dt className="text-small text-ink-soft">{label}</dt>
      <dd className="text-body font-semibold">{children}</dd>
      {hint && <dd className="text-caption text-ink-soft">{hint}</dd>}
    </div>
  );
}
