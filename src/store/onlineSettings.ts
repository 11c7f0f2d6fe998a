import { apiFetch, apiRemove, apiSend, apiUpload } from '#core/api.ts';

export interface DayHours {
  isOpen: boolean;
  /** "08:00" */
  open: string;
  close: string;
}

export type DayKey = 'senin' | 'selasa' | 'rabu' | 'kamis' | 'jumat' | 'sabtu' | 'minggu';

export interface NotifyPrefs {
  pesananBaru?: boolean;
  pesananDiproses?: boolean;
  stokHabis?: boolean;
  ulasanBaru?: boolean;
  whatsapp?: boolean;
  email?: boolean;
}

/** The store's online shop. A store without this record has none. Any field may be missing. */
export interface OnlineSettings {
  isEnabled?: boolean;
  storeName?: string | null;
  storeLogoUrl?: string | null;
  appIconUrl?: string | null;
  storeDescription?: string | null;
  welcomeMessage?: string | null;
  whatsappNumber?: string | null;
  contactPhone?: string | null;
  contactEmail?: string | null;
  instagramUrl?: string | null;
  facebookUrl?: string | null;
  creditInfoEnabled?: boolean;
  creditInfoTitle?: string | null;
  creditInfoSubtitle?: string | null;
  /** Products whose stock is 0 can't be ordered online. */
  blockOutOfStock?: boolean;
  pointEnabled?: boolean;
  /** Spending in rupiah that earns one point. */
  pointEarnRp?: number;
  referralEnabled?: boolean;
  /** A friend's spending in rupiah that earns the inviter one point or one rupiah. */
  referralEarnRp?: number;
  referralRewardTo?: 'poin' | 'saldo';
  waOtpEnabled?: boolean;
  waForgotEnabled?: boolean;
  waInvoiceEnabled?: boolean;
  shopChatEnabled?: boolean;
  shopAiChatEnabled?: boolean;
  operatingHours?: Partial<Record<DayKey, DayHours>>;
  notifyPrefs?: NotifyPrefs;
  originLat?: number | null;
  originLng?: number | null;
  originAddress?: string | null;
  komshipPickupEnabled?: boolean;
  /** The store's account with the shipping aggregator is linked; set by the backend alone. */
  readonly dropvexConnected?: boolean;
}

/** Keeps a picture at the backend, for a record that is saved later. */
export const uploadPicture = (folder: string, image: Blob) =>
  apiUpload<{ imageUrl: string }>('POST', `/upload?path=${folder}`, { image });

export const ONLINE_SETTINGS_KEY = ['online-settings'];

export const onlineSettingsApi = {
  get: () => apiFetch<OnlineSettings | null>('/online/settings'),
  /** Changes only the fields sent, and opens the shop when there is none. */
  upsert: (fields: Partial<OnlineSettings>) => apiSend('PUT', '/online/settings', fields),
  remove: () => apiRemove('/online/settings'),
  uploadLogo: (file: Blob) => uploadPicture('logos', file),
  uploadIcon: (file: Blob) => uploadPicture('app-icons', file),
};
