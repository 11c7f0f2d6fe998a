import type { QueryKey } from '@tanstack/react-query';
import type { AppBuild, TwaApp, WhiteLabelNativeApp } from '#platform/apps/apps.ts';
import {
  CAPACITOR_INFO_KEY,
  type DeviceRunResult,
  platformApi,
  TWA_APPS_KEY,
  WHITE_LABEL_APPS_KEY,
} from '#platform/platform.ts';

/** An app that can be tried on a phone of the build machine. */
export interface RunnableApp {
  /** For the app of a white-label brand, what it is called. */
  brand?: string;
  /** The newest file that was built of it. */
  file?: string;
  build: () => Promise<AppBuild>;
  readBuild: (id: string) => Promise<AppBuild>;
  run: (serial: string) => Promise<DeviceRunResult>;
  /** The list that shows its newest build. */
  list: QueryKey;
}

export const storeApp = ({ storeId, slug }: TwaApp): RunnableApp => ({
  file: `${slug}.apk`,
  build: () => platformApi.buildTwa(storeId),
  readBuild: platformApi.getTwaBuild,
  run: (serial) => platformApi.runTwa(storeId, serial),
  list: TWA_APPS_KEY,
});

/** The platform's own cashier app; a bundled one carries its screens with it. */
export const ownApp = (bundled: boolean): RunnableApp => ({
  build: () => platformApi.buildCapacitor(bundled),
  readBuild: platformApi.getCapacitorBuild,
  run: platformApi.runCapacitor,
  list: CAPACITOR_INFO_KEY,
});

export const brandApp = ({ clientId, appName }: WhiteLabelNativeApp): RunnableApp => ({
  brand: appName,
  build: () => platformApi.startWhiteLabelBuild(clientId),
  readBuild: platformApi.getCapacitorBuild,
  run: (serial) => platformApi.runWhiteLabelApp(clientId, serial),
  list: WHITE_LABEL_APPS_KEY,
});
