import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useT } from '#core/lang.tsx';
import { withOfflineCache } from '#offline/offlineCache.ts';
import { storeSettingsApi } from '#settings/storeSettings.ts';
import { storeSettingsQuery } from '#settings/storeSettingsQuery.ts';
import { toast } from '#ui/toast.ts';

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

type RecordKey = 'store-settings' | 'store-profile';

/** A write that says how it ended and has every screen read the record again. */
function useStoreWrite<Input>(write: (input: Input) => Promise<unknown>, key: RecordKey, done: string) {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: write,
    onSuccess: () => {
      toast.success(done);
      return queryClient.invalidateQueries({ queryKey: [key] });
    },
    onError: (failure) => toast.error(failure.message),
  });
}

/** The store's settings and identity, with this user's last copy when no answer comes. */
export function useStoreSettings() {
  const t = useT(TEXTS);
  const settings = useQuery(storeSettingsQuery);
  const profile = useQuery({
    queryKey: ['store-profile'],
    queryFn: () => withOfflineCache('store-profile', storeSettingsApi.getProfile),
  });
  const saveSettings = useStoreWrite(
    storeSettingsApi.updateSettings,
    'store-settings',
    t('pengaturanDisimpan'),
  );
  const saveProfile = useStoreWrite(storeSettingsApi.updateProfile, 'store-profile', t('profilDisimpan'));
  const qris = useStoreWrite(storeSettingsApi.uploadQrisImage, 'store-settings', t('qrisDiunggah'));
  const logo = useStoreWrite(storeSettingsApi.uploadLogo, 'store-profile', t('logoDiunggah'));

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
    uploadQrisImage: qris.mutateAsync,
    uploadLogo: logo.mutateAsync,
    isSavingSettings: saveSettings.isPending,
    isSavingProfile: saveProfile.isPending,
    isUploadingQris: qris.isPending,
    isUploadingLogo: logo.isPending,
  };
}
