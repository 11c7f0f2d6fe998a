import { useEffect } from 'react';
import { Navigate } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { useOpeningDraft } from '#online/setup/useOpeningDraft.ts';
import { useOnlineSettings } from '#online/useOnlineSettings.ts';
import type { StoreProfile } from '#settings/storeSettings.ts';
import { useStoreSettings } from '#settings/useStoreSettings.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const OpeningWizard = lazyPart(
  async () => (await import('#online/setup/OpeningWizard.tsx')).OpeningWizard,
  <LoadingState />,
);

const TEXTS = {
  id: {
    judul: 'Daftar Toko Online',
    keterangan: 'Aktifkan etalase online. Pelanggan bisa belanja & checkout langsung dari link toko.',
    gagalMemuat: 'Gagal memuat pengaturan online',
  },
  en: {
    judul: 'Register Online Store',
    keterangan: 'Open your online storefront. Customers can shop & check out straight from your store link.',
    gagalMemuat: 'Failed to load online settings',
  },
} satisfies TextDictionary;

export default function OnlineOnboardingPage() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const { user } = useAuth();
  const online = useOnlineSettings();
  const store = useStoreSettings();
  // Beside the records, not after them.
  useEffect(() => OpeningWizard.preload(), []);

  function content() {
    if (!user || online.isLoading || store.isLoading) return <LoadingState />;
    // Nobody knows whether there is a shop, and an empty form must not take its place.
    if (!online.isKnown)
      return (
        <ErrorState
          message={failureText(online.error, t('gagalMemuat'))}
          onRetry={() => void online.refetch()}
        />
      );
    return <Opening hasShop={online.settings !== null} profile={store.profile} />;
  }
  return (
    <div className="flex flex-col gap-4">
      <PageHead title={t('judul')} description={t('keterangan')} />
      {content()}
    </div>
  );
}

/** A store with a shop has nothing to open, unless its opening was broken off half-way. */
function Opening({ hasShop, profile }: { hasShop: boolean; profile: StoreProfile | null }) {
  const opening = useOpeningDraft();
  if (hasShop && !opening.draft.isStarted) return <Navigate to="/online-settings" replace />;
  return <OpeningWizard {...opening} profile={profile} />;
}
