export type BuildFormat = 'apk' | 'aab';

/** One build of an Android app on the platform's build machine. "success" and "failed" are final. */
export interface AppBuild {
  id: string;
  status: 'queued' | 'running' | 'success' | 'failed';
  format: BuildFormat;
  /** The built file: a full address, or a file name under "/downloads/" on the platform's web host. */
  apkUrl?: string | null;
  aabUrl?: string | null;
  versionName?: string;
  versionCode?: number | null;
  /** Where an uploaded bundle landed: "internal" is not public yet. */
  track?: 'production' | 'internal';
  packageId?: string;
  appName?: string;
  /** The output so far. */
  log?: string;
  error?: string | null;
  finishedAt?: string | null;
}

/** Whether a build has yet to end; one that was just started may not say so itself. */
export const isUnderWay = ({ status = 'queued' }: AppBuild) => status === 'queued' || status === 'running';

/** When a list is read again by itself: soon, while one of its builds is under way. */
export const untilBuilt = (apps: { latestBuild: AppBuild | null }[] = []) =>
  apps.some(({ latestBuild }) => latestBuild && isUnderWay(latestBuild)) && 5000;

/** Where a built file is had: the backend names it by its address, or by its name alone. */
export function downloadUrl(file: string): string {
  return /^([a-z][\w+.-]*:|\/)/i.test(file) ? file : `/downloads/${encodeURIComponent(file)}`;
}

/** Where the file of a build is had, once there is one. */
export function buildDownloadUrl({ format, apkUrl, aabUrl }: AppBuild): string | undefined {
  const file = format === 'aab' ? aabUrl : apkUrl;
  return file ? downloadUrl(file) : undefined;
}

/** "v1.2.0 (vc12)" */
export function versionText({ versionName, versionCode }: Pick<AppBuild, 'versionName' | 'versionCode'>) {
  return `v${versionName ?? ''}${versionCode ? ` (vc${versionCode})` : ''}`;
}

/** The Android app around a store's online shop. */
export interface TwaApp {
  storeId: string;
  storeName: string;
  slug: string;
  /** The domain that the app opens; empty when the store has none. */
  host: string;
  appName: string;
  appIconUrl?: string | null;
  packageId?: string | null;
  /** The package id holds from the first build on. */
  packageLocked: boolean;
  latestBuild: AppBuild | null;
}

export interface TwaBranding {
  appName: string | null;
  appIconUrl?: string | null;
  /** Sent only when it was changed; null returns to the one that follows from the store's domain. */
  appPackageId?: string | null;
}

/** The platform's own cashier app. */
export interface AdminAppInfo {
  appName: string;
  appId: string;
  versionName: string;
  versionCode: number | null;
  latestBuild: AppBuild | null;
  /** Whether this backend has what it takes to build apps. */
  buildEnabled?: boolean;
}

/** The cashier app of one white-label brand. */
export interface WhiteLabelNativeApp {
  clientId: string;
  appName: string;
  appIconUrl?: string | null;
  active: boolean;
  host: string;
  packageId: string | null;
  packageLocked: boolean;
  /** Its bundles go to Google Play from the platform's own account. */
  playPublish: boolean;
  latestBuild: AppBuild | null;
}

export interface WhiteLabelAppChanges {
  appPlayPublish: boolean;
  /** Sent only when it was changed; null returns to the one that follows from the brand's domain. */
  appPackageId?: string | null;
}

/** An app in which only one store can sign in. */
export interface CustomAppRecord {
  key: string;
  storeId: string;
  /** Null when that store no longer exists. */
  store: { name: string } | null;
  brandName: string;
  logoUrl: string | null;
  /** Null follows the official app's updates. */
  otaChannel: string | null;
  hosts?: string[];
  packageId: string;
  apk: { url: string; versionName: string; versionCode: number } | null;
}

export interface CustomAppInput {
  storeId: string;
  brandName: string;
  logoUrl?: string | null;
  otaChannel?: string | null;
  hosts?: string;
}
