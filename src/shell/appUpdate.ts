import { BASE_URL } from '#core/api.ts';
import { resolveBrandByHost } from '#core/brand.ts';
import { buildSettings } from '#core/buildSettings.ts';
import { getClientId, hasResolvedClientId, setClientId } from '#core/clientId.ts';
import { resolveCustomApp } from '#core/customApp.ts';
import { isNativeApp, onAppActive } from '#core/phone.ts';
import {
  type Bundle,
  confirmBundleStarted,
  downloadBundle,
  runBundle,
  runningVersion,
} from '#core/phoneUpdater.ts';
import { readStored, readStoredJson, removeStored, writeStored } from '#core/storage.ts';
import { isSafeToRestart, watchForWork } from '#shell/safeMoment.ts';
import { failureWords } from '#ui/useFailureText.ts';

/**
 * New screens for the phone app between two of its releases. A bundle is stored as soon as there is
 * one, and takes over when the app is opened anew, or leaves the screen while the user is in the
 * middle of nothing. The updater never hears of a "next" bundle: it would switch at the first move to
 * the background, and choosing a photo or checking a payment in a bank's app is one.
 */

export interface OtaStatus {
  localVersion: string | null;
  localPatch: string | null;
  serverVersion: string | null;
  serverPatch: string | null;
  upToDate: boolean;
}

export type OtaCheckResult =
  | { status: 'bukan-app' }
  | { status: 'gagal'; pesan: string }
  | { status: 'terbaru'; versi: string | null }
  | { status: 'diunduh'; versi: string };

interface LatestBundle {
  version?: string;
  url?: string;
  checksum?: string;
}

/** The version that is stored on the phone and not yet running. */
const PENDING_VERSION = 'kalpos_ota_pending_version';
const PENDING_BUNDLE = 'kalpos_ota_pending_bundle';

interface PendingBundle extends Bundle {
  /** The bundle has been started. If another version runs afterwards, this one is broken. */
  tried?: boolean;
}

const pendingBundle = () => readStoredJson<PendingBundle>(PENDING_BUNDLE);

function keepPending(bundle: PendingBundle): void {
  writeStored(PENDING_BUNDLE, JSON.stringify(bundle));
  writeStored(PENDING_VERSION, bundle.version);
}

function forgetPending(): void {
  removeStored(PENDING_BUNDLE);
  removeStored(PENDING_VERSION);
}

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'Mei', 'Jun', 'Jul', 'Agu', 'Sep', 'Okt', 'Nov', 'Des'];

/** "20270131091500" as "31 Jan, 09:15"; other versions have no such name. */
function patchLabel(version: string | null | undefined): string | null {
  const parts = /^\d{4}(\d\d)(\d\d)(\d\d)(\d\d)\d\d$/.exec(version ?? '');
  if (!parts) return null;
  const [, month, day, hour, minute] = parts;
  return `${Number(day)} ${MONTHS[Number(month) - 1] ?? month}, ${hour}:${minute}`;
}

async function updateChannel(): Promise<string | undefined> {
  if (buildSettings.updateChannel) return buildSettings.updateChannel;
  const app = await resolveCustomApp();
  if (app.kind === 'custom' && app.identity?.otaChannel) return app.identity.otaChannel;
  if (!hasResolvedClientId() && buildSettings.brandHost) {
    const brand = await resolveBrandByHost(buildSettings.brandHost);
    // A partner's app must not turn into the platform's own because nobody answered.
    if (!brand?.id) return undefined;
    setClientId(brand.id);
  }
  return getClientId();
}

async function readLatest(channel: string | undefined): Promise<LatestBundle | undefined> {
  if (!channel) return undefined;
  const answer = await fetch(`${BASE_URL}/platform/ota/${encodeURIComponent(channel)}?_=${Date.now()}`, {
    cache: 'no-store',
    signal: AbortSignal.timeout(15_000),
  });
  if (!answer.ok) return undefined;
  const body = await answer.json();
  return body?.data ?? body ?? undefined;
}

let running: { version: string; bundle: Promise<Bundle> } | undefined;
const progressListeners = new Set<(percent: number) => void>();

/** Stores the bundle on the phone, once however many ask for it. */
async function fetchBundle({ version, url, checksum }: LatestBundle & { version: string; url: string }) {
  if (!/^https:/i.test(url)) throw new Error('Alamat pembaruan tidak aman');
  if (running?.version !== version) {
    const source = { url, version, ...(checksum ? { checksum } : {}) };
    const bundle = downloadBundle(source, (percent) => {
      for (const report of progressListeners) report(percent);
    });
    running = { version, bundle };
  }
  try {
    keepPending(await running.bundle);
  } finally {
    running = undefined;
  }
}

let waiting = false;

/** Starts the stored bundle when the user leaves the app and nothing would be lost. */
function startWhenSafe(): void {
  if (waiting) return;
  waiting = true;
  onAppActive((active) => {
    if (!active && isSafeToRestart()) void startPending();
  });
}

async function startPending(): Promise<void> {
  const pending = pendingBundle();
  if (!pending || pending.tried) return;
  keepPending({ ...pending, tried: true });
  await runBundle(pending.id).catch(forgetPending);
}

/** True for the first page since the app was opened. */
function isFirstPage(): boolean {
  const first = sessionStorage.getItem('app-opened') === null;
  sessionStorage.setItem('app-opened', 'yes');
  return first;
}

let prepared = false;

/** At the start of the phone app: runs the bundle that waits, or fetches a newer one silently. */
export async function siapkanPembaruan(): Promise<void> {
  if (prepared || !isNativeApp()) return;
  prepared = true;
  watchForWork();
  try {
    await confirmBundleStarted();
    const version = await runningVersion();
    const pending = pendingBundle();
    if (pending?.version === version) forgetPending();
    // Started and gone again: it stays on record as broken, so that it isn't fetched each time.
    else if (pending?.tried) removeStored(PENDING_VERSION);
    if (isFirstPage()) await startPending();
    startWhenSafe();
    const latest = await readLatest(await updateChannel());
    if (!latest?.version || !latest.url) return;
    if (latest.version === version || latest.version === pendingBundle()?.version) return;
    await fetchBundle({ ...latest, version: latest.version, url: latest.url });
  } catch {
    // The app runs on as it is, and looks again at its next start.
  }
}

async function cekStatusOta(): Promise<OtaStatus | null> {
  if (!isNativeApp()) return null;
  try {
    const localVersion = await runningVersion();
    const serverVersion = (await readLatest(await updateChannel()))?.version ?? null;
    return {
      localVersion,
      localPatch: patchLabel(localVersion),
      serverVersion,
      serverPatch: patchLabel(serverVersion),
      upToDate: !serverVersion || serverVersion === localVersion,
    };
  } catch {
    return null;
  }
}

/** The same, with whether the newer screens wait on the device already. */
export async function readOtaStatus(): Promise<(OtaStatus & { downloaded: boolean }) | null> {
  const status = await cekStatusOta();
  if (!status) return null;
  // What waits to run has been taken back by the platform, or runs already.
  if (status.serverVersion !== null && status.upToDate) forgetPending();
  return { ...status, downloaded: !status.upToDate && readStored(PENDING_VERSION) === status.serverVersion };
}

/** The user asks for the newest screens. They run once the app is closed and opened again. */
export async function periksaPembaruanManual(
  onProgress?: (percent: number) => void,
): Promise<OtaCheckResult> {
  if (!isNativeApp()) return { status: 'bukan-app' };
  if (onProgress) progressListeners.add(onProgress);
  try {
    const channel = await updateChannel();
    if (!channel) return { status: 'gagal', pesan: 'Merek aplikasi belum dikenali' };
    const latest = await readLatest(channel);
    const current = await runningVersion();
    if (!latest?.version || !latest.url || latest.version === current)
      return { status: 'terbaru', versi: current };
    await fetchBundle({ ...latest, version: latest.version, url: latest.url });
    startWhenSafe();
    return { status: 'diunduh', versi: latest.version };
  } catch (failure) {
    return { status: 'gagal', pesan: failureWords(failure) ?? 'Gagal memeriksa pembaruan' };
  } finally {
    if (onProgress) progressListeners.delete(onProgress);
  }
}
