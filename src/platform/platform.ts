import { apiFetch } from '#core/api.ts';

/** The phone app that the platform offers for download. */
export interface AppDownloadInfo {
  appName: string;
  appIconUrl: string;
  /** Without it there is nothing to download directly. */
  apkUrl?: string;
  playStoreUrl?: string;
  versionName?: string;
  versionCode?: number;
  updatedAt?: string;
}

export const platformApi = {
  getCapacitorDownloadInfo: () => apiFetch<AppDownloadInfo>('/platform/capacitor/download-info'),
};
