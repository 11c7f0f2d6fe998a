import { updaterPlugin } from '#core/phone.ts';

/** The screens' own files in one version, as the phone app replaces them between two releases. */
export interface Bundle {
  id: string;
  version: string;
}

interface BundleSource {
  url: string;
  version: string;
  /** The updater refuses a download that doesn't match it. */
  checksum?: string;
}

export async function runningVersion(): Promise<string | null> {
  const { bundle } = await (await updaterPlugin()).CapacitorUpdater.current();
  return bundle.version || null;
}

/** Without this word the updater takes the running bundle for broken and goes back to the last one. */
export async function confirmBundleStarted(): Promise<void> {
  await (await updaterPlugin()).CapacitorUpdater.notifyAppReady();
}

/** Stores a bundle on the phone without running it. */
export async function downloadBundle(
  source: BundleSource,
  onProgress: (percent: number) => void,
): Promise<Bundle> {
  const { CapacitorUpdater } = await updaterPlugin();
  const progress = await CapacitorUpdater.addListener('download', (event) => {
    if (event.bundle.version === source.version) onProgress(event.percent);
  });
  try {
    const { id, version } = await CapacitorUpdater.download(source);
    return { id, version };
  } finally {
    void progress.remove();
  }
}

/** Starts the app anew from a downloaded bundle: whatever the page held is gone. */
export async function runBundle(id: string): Promise<void> {
  await (await updaterPlugin()).CapacitorUpdater.set({ id });
}
