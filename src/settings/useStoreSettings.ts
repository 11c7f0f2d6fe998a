import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useT } from '#core/lang.tsx';
import { withOfflineCache } from '#offline/offlineCache.ts';
import {
  STORE_PROFILE_KEY,
  type StoreProfile,
  type StoreSettings,
  storeSettingsApi,
} from '#settings/storeSettings.ts';
import { storeSettingsQuery } from '#settings/storeSettingsQuery.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    pengaturanDisimpan: 'Pengaturan disimpan',
    profilDisimpan: 'Profil toko disimpan',
    qrisDiunggah: 'QR QRIS diunggah',
    logoDiunggah: 'Logo toko diunggah',
  },
  en: {
    pengaturanDisimpan: 'Settings saved',
    profilDisimpan: 'Store profile saved',
    qrisDiunggah: 'QRIS image uploaded',
    logoDiunggah: 'Store logo uploaded',
  },
};

const SETTINGS = storeSettingsQuery.queryKey;

/** The store's settings and identity, with this user's last copy when no answer comes. */
export function useStoreSettings() {
  const t = useT(TEXTS);
  const settings = useQuery(storeSettingsQuery);
  const profile = useQuery({
    queryKey: STORE_PROFILE_KEY,
    queryFn: () => withOfflineCache('store-profile', storeSettingsApi.getProfile),
  });
  const queryClient = useQueryClient();
  /** What was saved shows at once, before it is read again. */
  const show = (key: readonly unknown[], patch: object) =>
    queryClient.setQueryData<object>(key, (record) => record && { ...record, ...patch });
  const saveSettings = useWrite(
    async (patch: Partial<StoreSettings>) => {
      await storeSettingsApi.updateSettings(patch);
      show(SETTINGS, patch);
    },
    SETTINGS,
    { done: t('pengaturanDisimpan') },
  );
  const saveProfile = useWrite(
    async (patch: Partial<StoreProfile>) => {
      await storeSettingsApi.updateProfile(patch);
      show(STORE_PROFILE_KEY, patch);
    },
    STORE_PROFILE_KEY,
    { done: t('profilDisimpan') },
  );
  const qris = useWrite(storeSettingsApi.uploadQrisImage, SETTINGS, { done: t('qrisDiunggah') });
  const logo = useWrite(storeSettingsApi.uploadLogo, STORE_PROFILE_KEY, { done: t('logoDiunggah') });

  return {
    settings: settings.data ?? null,
    profile: profile.data ?? null,
    isLoading: settings.isLoading || profile.isLoading,
    isError: settings.isError || profile.isError,
    settingsError: settings.error,
    profileError: profile.error,
    refetchSettings: settings.refetch,
    refetchProfile: profile.refetch,
    updateSettings: saveSettings.mutate,
    updateProfile: saveProfile.mutate,
    /** The same two for those who wait for the outcome. */
    saveSettings: saveSettings.mutateAsync,
    saveProfile: saveProfile.mutateAsync,
    uploadQrisImage: qris.mutateAsync,
    uploadLogo: logo.mutateAsync,
    isSavingSettings: saveSettings.isPending,
    isSavingProfile: saveProfile.isPending,
    isUploadingQris: qris.isPending,
    isUploadingLogo: logo.isPending,
  };
}
