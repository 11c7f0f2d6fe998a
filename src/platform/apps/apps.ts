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
